import { referenceOf } from '@/components/shared/stock/StockRecordCard';
import { Badge } from '@/components/ui/Badge';
import { FigureStrip } from '@/components/ui/cards/FigureStrip';
import { DetailsSection } from '@/components/ui/details/DetailsSection';
import { DetailsSheet } from '@/components/ui/sheets/DetailsSheet';
import {
  adjustedProducts,
  adjustmentFigures,
  type StockAdjustment,
  signed,
} from '@/domain/adjustments/adjustment';
import { fullNameOf } from '@/domain/shared/people';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useFacilityNames } from '@/hooks/supplies/useFacilityNames';
import { useViewAll, type ViewAllProps } from '@/hooks/ui/useViewAll';
import { choose } from '@/stores/ui/overlays';
import { formatDateTime } from '@/utils/values/dates';
import type { Money } from '@/utils/values/money';
import { minus } from '@/utils/values/numbers';
import { useAdjustmentDocuments } from '../useAdjustmentDocuments';
import { AdjustedLine } from './AdjustedLine';

const DIRECTIONS = {
  increase: { label: 'Stock Increase', icon: 'trending-up', color: 'success' },
  decrease: { label: 'Stock Decrease', icon: 'trending-down', color: 'danger' },
} as const;

interface AdjustmentDetailsModalProps extends ViewAllProps {
  /** Nothing is rendered without one. */
  adjustment: StockAdjustment | null;
  visible?: boolean;
  /** By default the business's own format. */
  formatCurrency?: Money;
}

export function AdjustmentDetailsModal({
  adjustment,
  visible = true,
  ...opener
}: AdjustmentDetailsModalProps) {
  return adjustment && visible ? <AdjustmentDetails {...opener} adjustment={adjustment} /> : null;
}

type AdjustmentDetailsProps = Omit<AdjustmentDetailsModalProps, 'visible'> & { adjustment: StockAdjustment };

/** Only loads the facility's name. */
function AdjustmentDetails({ adjustment, ...props }: AdjustmentDetailsProps) {
  const usual = useCurrency().formatCurrency;
  const money = props.formatCurrency ?? usual;
  const { printOne, exportFile } = useAdjustmentDocuments(money);
  const { getFacilityName } = useFacilityNames();
  const viewAll = useViewAll(props, 'View All Stock Adjustments', '/(screens)/inventory/stock-adjustments');
  const figures = adjustmentFigures(adjustment);
  const direction = DIRECTIONS[figures.netQuantity < 0 ? 'decrease' : 'increase'];

  const chooseExport = async () => {
    const choice = await choose({
      title: 'Export Adjustment',
      message: 'Choose export format',
      confirmText: 'Export as CSV',
      otherText: 'Print',
    });
    if (choice === 'other') await printOne(adjustment);
    if (choice === 'confirm')
      await sendDocument(
        (options) => exportFile([adjustment], { ...options, filename: `adjustment_${adjustment.id}` }),
        { failure: 'Failed to export adjustment' },
      );
  };

  return (
    <DetailsSheet
      title="Adjustment Details"
      onClose={props.onClose}
      viewAll={viewAll}
      actions={[
        { icon: 'print-outline', label: 'Print', onPress: () => printOne(adjustment) },
        { icon: 'download-outline', label: 'Export', onPress: chooseExport },
      ]}
    >
      <DetailsSection
        title="Information"
        badge={<Badge {...direction} />}
        isWhole
        rows={[
          { label: 'ID:', value: referenceOf(adjustment) },
          { label: 'Created By:', value: fullNameOf(adjustment) },
          { label: 'Date:', value: formatDateTime(adjustment.timeStamp) },
          { label: 'Facility:', value: adjustment.facilityId && getFacilityName(adjustment.facilityId) },
          { label: 'Description:', value: adjustment.description },
        ]}
      />
      <FigureStrip
        figures={[
          {
            label: 'Stock Added',
            value: `+${figures.addedQuantity}`,
            note: `+${money(figures.addedValue)}`,
            color: 'success',
          },
          {
            label: 'Stock Removed',
            value: minus(String(figures.removedQuantity)),
            note: minus(money(figures.removedValue)),
            color: 'danger',
          },
          {
            label: 'Net Change',
            value: signed(figures.netQuantity),
            note: signed(figures.netValue, money),
            color: direction.color,
          },
        ]}
      />
      <DetailsSection title={`Products Adjusted (${figures.lineCount})`} isWhole>
        {adjustedProducts(adjustment).map((line) => (
          <AdjustedLine key={line.position} {...line} money={money} />
        ))}
      </DetailsSection>
    </DetailsSheet>
  );
}
