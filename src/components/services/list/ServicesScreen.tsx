import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { Page } from '@/components/ui/screen/Page';
import { Tabs } from '@/components/ui/tabs/Tabs';
import { may } from '@/domain/session/rights';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useLinkedPeriod } from '@/hooks/ui/useLinkedPeriod';
import { usePeriod } from '@/hooks/ui/usePeriod';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { CatalogueTab } from './CatalogueTab';
import { RenderedTab } from './RenderedTab';

const TABS = [
  { key: 'services', label: 'Services', icon: 'construct-outline' },
  { key: 'rendered', label: 'Rendered', icon: 'clipboard-outline' },
] as const;

/** The catalogue of services, and the services rendered. */
export function ServicesScreen() {
  const router = useRouter();
  const { role } = useSignedIn();
  const { activeTab } = useLocalSearchParams();
  const [recordType, setRecordType] = useState<'services' | 'rendered'>(
    activeTab === 'rendered' ? 'rendered' : 'services',
  );
  // Both are kept when the tab changes.
  const [searchValue, setSearchValue] = useState('');
  const period = usePeriod(undefined, useLinkedPeriod());
  useEffect(() => {
    if (activeTab === 'rendered') setRecordType('rendered');
  }, [activeTab]);

  const isCatalogue = recordType === 'services';
  const isWide = useWideWindow();
  const mayAdd = may(role, 'addFromServicesList');
  const render = {
    label: 'Render Service',
    icon: 'clipboard-outline',
    color: isCatalogue ? 'success' : undefined,
    onPress: () => router.push('/(modals)/render-service'),
  } as const;
  const create = {
    label: 'New Service',
    icon: 'add',
    onPress: () => router.push('/(modals)/new-service'),
  } as const;
  const search = { searchValue, onSearched: setSearchValue };

  return (
    <Page
      title={isCatalogue ? 'Services' : 'Rendered Services'}
      backTo="/(tabs)/home"
      actions={isWide && mayAdd ? [{ ...render, isMain: true }, isCatalogue && create] : []}
      floating={!isWide && mayAdd && (isCatalogue ? [render, create] : [render])}
    >
      <Tabs tabs={TABS} value={recordType} onChange={setRecordType}>
        {isCatalogue ? <CatalogueTab {...search} /> : <RenderedTab {...search} dates={period} />}
      </Tabs>
    </Page>
  );
}
