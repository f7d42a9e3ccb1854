import { ItemCard } from '@/components/shared/bills/ItemCard';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { getPaymentTypeDisplay } from '@/documents/shared/saleBadges';
import {
  type CreditItemLine,
  type CreditSplitLine,
  displayText,
  tracingFacts,
} from '@/domain/creditors/creditDisplay';
import { useCurrency } from '@/hooks/session/useCurrency';

/** A card for each line of a debt. Manual credit only has an amount. */
export function CreditItems({ lines, isManual }: { lines: readonly CreditItemLine[]; isManual?: boolean }) {
  const { formatCurrency: money } = useCurrency();
  return lines.map((line, index) => {
    const prices = [
      `Qty: ${line.quantity}`,
      `Unit: ${money(line.unitPrice)}`,
      line.wholesalePrice > 0 && `WP: ${money(line.wholesalePrice)}`,
      displayText(line),
    ];
    return (
      <ItemCard
        key={index}
        title={`${index + 1}. ${line.name}`}
        facts={isManual ? [] : [tracingFacts(line), prices]}
        total={`${isManual ? 'Amount' : 'Line Total'}: ${money(line.lineTotal)}`}
      />
    );
  });
}

export function CreditSplits({ splits }: { splits: readonly CreditSplitLine[] }) {
  const { formatCurrency } = useCurrency();
  const rows = splits.map(({ label, account, amount }) => ({
    label: `${getPaymentTypeDisplay(label)}${account && ` (${account})`}:`,
    value: formatCurrency(amount),
  }));
  return <DetailsRows rows={rows} isCompact />;
}
