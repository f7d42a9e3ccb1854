import { ActivityIndicator } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { CardLine, CardLines, KeyFigure } from '@/components/ui/list/CardLine';
import { moneyColor, moneyColumn } from '@/components/ui/list/moneyColumn';
import { PagedList } from '@/components/ui/list/PagedList';
import type { AggregatedCreditor } from '@/domain/creditors/creditRecord';
import { customerNameOf } from '@/domain/shared/people';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useTheme } from '@/hooks/ui/useTheme';
import { formatDate } from '@/utils/values/dates';
import { CreditCard, type CreditTableProps, creditListProps, PeriodNote } from './creditTable';

const dayOf = ({ lastTransactionDate }: AggregatedCreditor) => formatDate(lastTransactionDate) || '—';

/** Balances include all dates, unlike the totals of a list. */
const BALANCE_HINT = '"View" and "Pay" show all that a customer owes; payments settle the oldest first.';

interface AggregatedCreditorTableProps extends CreditTableProps<AggregatedCreditor> {
  /** The row whose details or payment are loading. */
  openingId: string;
}

/** Customers with the totals of their debts. */
export function AggregatedCreditorTable({ openingId, ...props }: AggregatedCreditorTableProps) {
  const { formatCurrency: money } = useCurrency();
  const { colors } = useTheme();
  return (
    <PagedList
      {...creditListProps(props, (row) => row.totalOutstanding)}
      head={
        <>
          {props.head}
          <PeriodNote period={props.period} more={BALANCE_HINT} />
        </>
      }
      columns={[
        { title: 'Customer', width: 140, share: 2, look: 'name', cell: customerNameOf },
        { title: 'Records', width: 88, align: 'right', cell: ({ recordCount }) => String(recordCount) },
        moneyColumn<AggregatedCreditor>({
          title: 'Original',
          amountOf: (row) => row.totalOriginalAmount,
          money,
        }),
        moneyColumn<AggregatedCreditor>({
          title: 'Paid',
          amountOf: (row) => row.totalPaidAmount,
          money,
          color: () => 'success',
        }),
        moneyColumn<AggregatedCreditor>({
          title: 'Outstanding',
          amountOf: (row) => row.totalOutstanding,
          money,
          color: () => 'danger',
          isStrong: true,
        }),
        { title: 'Last Transaction', width: 152, align: 'right', cell: dayOf },
      ]}
      card={(row) => (
        <CreditCard
          debt={row}
          note={`${row.recordCount} records`}
          badge={
            row.id === openingId ? (
              <ActivityIndicator color={colors.primary} />
            ) : (
              <Badge label={String(row.recordCount)} color="primary" />
            )
          }
        >
          <CardLines>
            <CardLine label="Total Original:" color={moneyColor(row.totalOriginalAmount)}>
              {money(row.totalOriginalAmount)}
            </CardLine>
            <CardLine label="Total Paid:" color={moneyColor(row.totalPaidAmount, 'success')}>
              {money(row.totalPaidAmount)}
            </CardLine>
            <CardLine label="Last Transaction:">{dayOf(row)}</CardLine>
          </CardLines>
        </CreditCard>
      )}
      cardFoot={({ totalOutstanding }) => (
        <KeyFigure
          label="Total Outstanding:"
          color={moneyColor(totalOutstanding, 'danger')}
          note={props.period && 'in this period'}
        >
          {money(totalOutstanding)}
        </KeyFigure>
      )}
    />
  );
}
