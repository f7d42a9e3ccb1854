import { useState } from 'react';
import { FigureCard } from '@/components/ui/cards/FigureCard';
import { Grid } from '@/components/ui/cards/Grid';
import { DetailsHead } from '@/components/ui/details/DetailsHead';
import { DetailsSection } from '@/components/ui/details/DetailsSection';
import { moneyColor } from '@/components/ui/list/moneyColumn';
import { type AggregatedCreditor, newestFirst } from '@/domain/creditors/creditRecord';
import { customerNameOf } from '@/domain/shared/people';
import { useCreditorPrintExport } from '@/hooks/creditors/useCreditorPrintExport';
import { useNewestRecord } from '@/hooks/data/useNewestRecord';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { exceeds } from '@/utils/values/money';
import { CreditRecordRow } from './CreditRecordRow';
import { type CreditDetailsProps, CreditSheet } from './CreditSheet';

interface CustomerDetailsProps extends CreditDetailsProps {
  customer: AggregatedCreditor;
  /** Loads `customer` again. */
  loadCustomer: () => Promise<AggregatedCreditor | null>;
}

/** All debts of a customer. Only mount it while it is open. */
export function AggregatedCustomerDetailsModal({
  customer: opened,
  loadCustomer,
  ...host
}: CustomerDetailsProps) {
  const { record: customer, isLoading } = useNewestRecord(opened, {
    read: loadCustomer,
    figures: ({ totalOutstanding }) => [totalOutstanding],
  });
  const letterhead = useLetterhead();
  const money = letterhead.formatCurrency;
  const { printAggregatedCustomerDetails } = useCreditorPrintExport();
  const [expandedKey, setExpandedKey] = useState<string | null>(null);

  return (
    <CreditSheet
      {...host}
      isStale={host.isStale || isLoading}
      title="Customer Credit Details"
      print={(options) => printAggregatedCustomerDetails(customer, { ...letterhead, ...options })}
      payText={exceeds(customer.totalOutstanding, 0) && 'Make Bulk Payment'}
    >
      <DetailsHead title={customerNameOf(customer)} />
      <Grid columns={2} wideColumns={4}>
        <FigureCard title="Total Original" value={money(customer.totalOriginalAmount)} valueColor="primary" />
        <FigureCard title="Total Paid" value={money(customer.totalPaidAmount)} valueColor="success" />
        <FigureCard
          title="Total Outstanding"
          value={money(customer.totalOutstanding)}
          valueColor={moneyColor(customer.totalOutstanding, 'danger')}
        />
        <FigureCard title="Records" value={String(customer.recordCount)} />
      </Grid>
      <DetailsSection title={`Credit Records (${customer.records.length})`} isWhole>
        {newestFirst(customer.records).map((record) => (
          <CreditRecordRow
            key={record.key}
            record={record}
            isExpanded={record.key === expandedKey}
            onToggle={() => setExpandedKey(record.key === expandedKey ? null : record.key)}
          />
        ))}
      </DetailsSection>
    </CreditSheet>
  );
}
