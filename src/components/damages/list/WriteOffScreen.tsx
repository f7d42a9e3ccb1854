import { type ReactNode, useState } from 'react';
import { StockRecordsPage } from '@/components/shared/stock/StockRecordsPage';
import type { RowAction } from '@/components/ui/list/RowActions';
import { productsOf, type WriteOff, type WriteOffKind } from '@/domain/damages/writeOff';
import type { OpenStockRecords } from '@/hooks/data/lists/useStockRecordList';
import { useOpenedRecord } from '@/hooks/data/useOpenedRecord';
import { useFacilities } from '@/hooks/facilities/useFacilities';
import { CreateDamageModal, CreatePromoModal } from '../form/WriteOffForm';
import { useWriteOffDocuments } from '../useWriteOffDocuments';
import { WriteOffCard, WriteOffTotals } from './WriteOffCard';

const KINDS = {
  damage: { name: 'Damage', icon: 'alert-circle-outline', Form: CreateDamageModal },
  promo: { name: 'Promo', icon: 'gift-outline', Form: CreatePromoModal },
} as const;

interface WriteOffScreenProps<Row extends WriteOff> {
  kind: WriteOffKind;
  list: OpenStockRecords<Row>;
  getById: (id: string) => Promise<Row | null>;
  actions?: (row: Row) => RowAction[];
  details: (record: Row, onClose: () => void) => ReactNode;
}

/** The damages or promotions of a period. */
export function WriteOffScreen<Row extends WriteOff>({
  kind,
  list,
  getById,
  actions,
  details,
}: WriteOffScreenProps<Row>) {
  const { name, icon, Form } = KINDS[kind];
  const { facilities } = useFacilities();
  const { printOne, printList, exportList } = useWriteOffDocuments(kind);
  const opened = useOpenedRecord(getById, `Failed to load ${kind} details`);
  const [isCreating, setIsCreating] = useState(false);
  return (
    <StockRecordsPage
      title={`${name} Records`}
      noun="records"
      list={list}
      productNames={(row) => productsOf(row).map((product) => product.name)}
      card={(row) => (
        <WriteOffCard record={row} facilities={facilities} isOpening={row.id === opened.openingId} />
      )}
      cardFoot={(row) => <WriteOffTotals record={row} />}
      actions={actions}
      empty={{
        icon,
        title: `No ${name} Records`,
        text: `Try adjusting your date range or create a new ${kind} record`,
      }}
      createText={`Create ${name} Record`}
      onCreate={() => {
        // Details that are still loading must not open above the form.
        opened.close();
        setIsCreating(true);
      }}
      onOpen={opened.open}
      onPrintRow={printOne}
      onPrint={() => printList(list, list.filters)}
      onExport={() => exportList(list, list.filters)}
    >
      {opened.record && details(opened.record, opened.close)}
      {isCreating && <Form onSuccess={list.refresh} onClose={() => setIsCreating(false)} />}
    </StockRecordsPage>
  );
}
