import { useState } from 'react';
import { Page } from '@/components/ui/screen/Page';
import { Tabs } from '@/components/ui/tabs/Tabs';
import { usePeriod } from '@/hooks/ui/usePeriod';
import { FacilitiesTab } from './list/FacilitiesTab';
import type { ChosenFilters } from './list/TransferFilterPanel';
import { TransfersTab } from './list/TransfersTab';

const TABS = [
  { key: 'facilities', label: 'Facilities' },
  { key: 'transfers', label: 'Stock Transfers' },
] as const;

/** The facilities at the user's place, and the transfers between them. */
export function FacilitiesMainScreen() {
  const [tab, setTab] = useState<(typeof TABS)[number]['key']>('facilities');
  // Stored here, so that they are kept when the tab changes.
  const [status, setStatus] = useState('');
  const { period, setPeriod } = usePeriod();

  function filter({ status: next, ...range }: ChosenFilters) {
    setStatus(next);
    setPeriod(range);
  }

  return (
    <Page title="Facility Management" backTo="/(screens)/inventory">
      <Tabs tabs={TABS} value={tab} onChange={setTab}>
        {tab === 'facilities' ? (
          <FacilitiesTab />
        ) : (
          <TransfersTab filters={{ status, ...period }} onFilter={filter} />
        )}
      </Tabs>
    </Page>
  );
}
