import { Card } from '@/components/ui/cards/Card';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import type { OrderRecord } from '@/domain/supplies/supply';
import { shortReference } from '@/utils/documents/documentTexts';

/** Names the supply or return whose status is about to change. */
export const OrderCard = ({ record }: { record: OrderRecord }) => (
  <Card>
    <DetailsRows
      isCompact
      rows={[
        { label: 'ID:', value: shortReference(record.id) },
        { label: 'Supplier:', value: record.suppliedBy },
        {
          label: 'Status:',
          value: record.status,
          color: record.status === 'delivered' ? 'success' : 'warning',
        },
      ]}
    />
  </Card>
);
