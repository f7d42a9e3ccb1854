import { useState } from 'react';
import { DetailsSheet } from '@/components/ui/sheets/DetailsSheet';
import { may } from '@/domain/session/rights';
import type { Supplier } from '@/domain/suppliers/supplier';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useSupplierDetail } from '@/hooks/suppliers/useSupplierDetail';
import { type ScreenPeriod, usePeriod } from '@/hooks/ui/usePeriod';
import { type DateRange, isSameRange } from '@/utils/values/periods';
import { CreditTab } from './CreditTab';
import { DealingsTab } from './DealingsTab';
import { SupplierFacts } from './SupplierFacts';
import { useSupplierReport } from './useSupplierReport';

interface SupplierDetailModalProps {
  visible: boolean;
  supplier?: Supplier | null;
  onClose: () => void;
  /** Set if the user may edit suppliers. */
  onEdit?: () => void;
  /** Called when the user has reloaded everything. */
  onRefresh?: () => void;
}

const TABS = [
  { key: 'details', label: 'Details', icon: 'information-circle-outline' },
  { key: 'supplies', label: 'Supplies', icon: 'cube-outline' },
  { key: 'returns', label: 'Returns', icon: 'return-down-back-outline' },
  { key: 'credit', label: 'Credit', icon: 'card-outline' },
] as const;

type Tab = (typeof TABS)[number]['key'];

/** The details of a supplier: contact, supplies, returns and remaining credit. */
export function SupplierDetailModal({ visible, supplier, ...props }: SupplierDetailModalProps) {
  // Both are kept on closing, so that suppliers can be compared.
  const [tab, setTab] = useState<Tab>('details');
  const dates = usePeriod();
  if (!visible || !supplier) return null;
  return (
    <SupplierDetail
      key={supplier.id}
      supplier={supplier}
      tab={tab}
      setTab={setTab}
      dates={dates}
      {...props}
    />
  );
}

interface SupplierDetailProps extends Omit<SupplierDetailModalProps, 'visible'> {
  supplier: Supplier;
  tab: Tab;
  setTab: (tab: Tab) => void;
  dates: ScreenPeriod;
}

function SupplierDetail(props: SupplierDetailProps) {
  const { supplier, tab, setTab, dates, onClose, onEdit, onRefresh } = props;
  const range = dates.period;
  const { role } = useSignedIn();
  const detail = useSupplierDetail(supplier.id, range);
  const report = useSupplierReport(supplier, detail, range);

  async function refreshSupplierDetail() {
    await detail.loadSupplierDetail();
    onRefresh?.();
  }

  function applyDateRange(next: DateRange) {
    if (isSameRange(next, range)) detail.loadSupplierDetail();
    else dates.setPeriod(next);
  }

  return (
    <DetailsSheet
      title={supplier.businessName}
      onClose={onClose}
      isFixed
      tabs={{ tabs: TABS, value: tab, onChange: setTab }}
      actions={[
        {
          icon: 'print-outline',
          label: 'Print',
          onPress: report.printSupplierReport,
        },
        (tab === 'supplies' || tab === 'returns') && {
          icon: 'download-outline',
          label: 'Export',
          onPress: () => report.exportDealingsCSV(tab),
          disabled: !detail[tab].isCurrent,
        },
        onEdit && may(role, 'editSupplier') && { icon: 'create-outline', label: 'Edit', onPress: onEdit },
      ]}
    >
      {tab === 'details' ? (
        <SupplierFacts supplier={supplier} detail={detail} onRefresh={refreshSupplierDetail} />
      ) : tab === 'credit' ? (
        <CreditTab
          list={{ ...detail.creditNotes, refresh: refreshSupplierDetail }}
          onChanged={() => Promise.all([detail.creditNotes.refresh(), detail.summary.reload()])}
        />
      ) : (
        <DealingsTab
          key={tab}
          kind={tab}
          list={{ ...detail[tab], refresh: refreshSupplierDetail }}
          dates={dates}
          onRange={applyDateRange}
          onPrintSupply={report.printSupplyDetail}
        />
      )}
    </DetailsSheet>
  );
}
