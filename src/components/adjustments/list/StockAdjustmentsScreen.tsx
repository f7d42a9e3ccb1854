import { useState } from 'react';
import { StockRecordsPage } from '@/components/shared/stock/StockRecordsPage';
import { groupedMoney } from '@/domain/adjustments/adjustmentMoney';
import { useAdjustmentList, useAdjustments } from '@/hooks/adjustments/useAdjustments';
import { useOpenedRecord } from '@/hooks/data/useOpenedRecord';
import { useCurrency } from '@/hooks/session/useCurrency';
import { periodText } from '@/utils/values/periods';
import { AdjustmentDetailsModal } from '../details/AdjustmentDetailsModal';
import { AdjustmentModal } from '../form/AdjustmentModal';
import { useAdjustmentDocuments } from '../useAdjustmentDocuments';
import { AdjustmentCard, AdjustmentTotal } from './AdjustmentCard';
import { ExportMenu } from './ExportMenu';

export function StockAdjustmentsScreen() {
  const list = useAdjustmentList();
  const { createAdjustment, getAdjustmentById } = useAdjustments();
  const formatCurrency = groupedMoney(useCurrency().currency);
  const { printOne, printList, exportFile } = useAdjustmentDocuments(formatCurrency);
  const details = useOpenedRecord(getAdjustmentById, 'Failed to load adjustment details');
  const [sheet, setSheet] = useState<'form' | 'export' | null>(null);

  function openSheet(wanted: typeof sheet) {
    // Details that are still loading must not open above it.
    details.close();
    setSheet(wanted);
  }

  return (
    <StockRecordsPage
      title="Stock Adjustments"
      noun="adjustments"
      list={list}
      productNames={({ adjustedList }) => adjustedList.map(({ product }) => product?.name)}
      card={(row) => <AdjustmentCard adjustment={row} isOpening={row.id === details.openingId} />}
      cardFoot={(row) => <AdjustmentTotal adjustment={row} formatCurrency={formatCurrency} />}
      empty={{
        icon: 'document-text-outline',
        title: 'No Adjustments Found',
        text: 'Try adjusting your date range or create a new adjustment',
      }}
      createText="Create Adjustment"
      onCreate={() => openSheet('form')}
      onOpen={details.open}
      onPrintRow={printOne}
      onPrint={() => printList(list, periodText(list.filters))}
      onExport={() => openSheet('export')}
    >
      <AdjustmentDetailsModal
        adjustment={details.record}
        onClose={details.close}
        formatCurrency={formatCurrency}
      />
      {sheet === 'form' && (
        <AdjustmentModal
          onClose={() => setSheet(null)}
          onSubmit={createAdjustment}
          formatCurrency={formatCurrency}
        />
      )}
      {sheet === 'export' && (
        <ExportMenu
          adjustments={list.rows}
          period={list.filters}
          exportFile={exportFile}
          onClose={() => setSheet(null)}
        />
      )}
    </StockRecordsPage>
  );
}
