import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import type { FloatingButton } from '@/components/ui/screen/FloatingButtons';
import { Page } from '@/components/ui/screen/Page';
import { Tabs } from '@/components/ui/tabs/Tabs';
import { may } from '@/domain/session/rights';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { usePeriod } from '@/hooks/ui/usePeriod';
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
  const period = usePeriod();
  useEffect(() => {
    if (activeTab === 'rendered') setRecordType('rendered');
  }, [activeTab]);

  const isCatalogue = recordType === 'services';
  const render: FloatingButton = {
    label: 'Render Service',
    icon: 'clipboard-outline',
    color: isCatalogue ? 'success' : 'primary',
    onPress: () => router.push('/(modals)/render-service'),
  };
  const create = { label: 'New Service', onPress: () => router.push('/(modals)/new-service') };
  const search = { searchValue, onSearched: setSearchValue };

  return (
    <Page
      title={isCatalogue ? 'Services' : 'Rendered Services'}
      backTo="/(tabs)/home"
      floating={may(role, 'addFromServicesList') && (isCatalogue ? [render, create] : [render])}
    >
      <Tabs tabs={TABS} value={recordType} onChange={setRecordType}>
        {isCatalogue ? <CatalogueTab {...search} /> : <RenderedTab {...search} dates={period} />}
      </Tabs>
    </Page>
  );
}
