import { CardLine, CardLines, KeyFigure } from '@/components/ui/list/CardLine';
import { moneyColor, moneyColumn } from '@/components/ui/list/moneyColumn';
import { PagedList } from '@/components/ui/list/PagedList';
import { kindLabel, paidOf } from '@/domain/creditors/creditDisplay';
import type { CreditRecord } from '@/domain/creditors/creditRecord';
import { customerNameOf } from '@/domain/shared/people';
import { useCurrency } from '@/hooks/session/useCurrency';
import { formatDate } from '@/utils/values/dates';
import { CreditStatusBadge } from '../CreditStatusBadge';
import { CreditCard, type CreditTableProps, creditListProps, PeriodNote } from './creditTable';
import { RecordSearch } from './RecordSearch';

const dayOf = ({ timeStamp }: CreditRecord) => formatDate(timeStamp) || '—';

/** Debts, one per row. */
export function CreditorTable(props: CreditTableProps<CreditRecord>) {
  const { formatCurrency: money } = useCurrency();
  const { searchText: term, searchFor } = props.list;
  return (
    <PagedList
      {...creditListProps(props, (record) => record.outstandingAmount, term && ` (filtered by: "${term}")`)}
      // A customer may have several debts, so the name alone is ambiguous.
      nameOf={(record) =>
        [customerNameOf(record), kindLabel(record), money(record.outstandingAmount), dayOf(record)].join(', ')
      }
      head={
        <>
          {props.head}
          <RecordSearch searchTerm={term} onSearch={searchFor}>
            <PeriodNote period={props.period} />
          </RecordSearch>
        </>
      }
      columns={[
        { title: 'Customer', width: 140, share: 2, look: 'name', cell: customerNameOf },
        { title: 'Type', width: 84, cell: kindLabel },
        { title: 'Status', width: 136, cell: ({ status }) => <CreditStatusBadge status={status} /> },
        moneyColumn<CreditRecord>({ title: 'Total', amountOf: (record) => record.totalAmount, money }),
        moneyColumn<CreditRecord>({ title: 'Paid', amountOf: paidOf, money, color: () => 'success' }),
        moneyColumn<CreditRecord>({
          title: 'Outstanding',
          amountOf: (record) => record.outstandingAmount,
          money,
          color: () => 'danger',
          isStrong: true,
        }),
        { title: 'Date', width: 108, align: 'right', cell: dayOf },
      ]}
      card={(record) => (
        <CreditCard
          debt={record}
          note={kindLabel(record)}
          badge={<CreditStatusBadge status={record.status} />}
        >
          <CardLines>
            <CardLine label="Total:" color={moneyColor(record.totalAmount)}>
              {money(record.totalAmount)}
            </CardLine>
            <CardLine label="Date:">{dayOf(record)}</CardLine>
            <CardLine label="Paid:" color={moneyColor(paidOf(record), 'success')}>
              {money(paidOf(record))}
            </CardLine>
          </CardLines>
        </CreditCard>
      )}
      cardFoot={({ outstandingAmount }) => (
        <KeyFigure label="Outstanding:" color={moneyColor(outstandingAmount, 'danger')}>
          {money(outstandingAmount)}
        </KeyFigure>
      )}
    />
  );
}
