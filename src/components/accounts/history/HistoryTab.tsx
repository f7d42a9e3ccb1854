import { AccountPicker } from '@/components/shared/accounts/AccountPicker';
import { ACCOUNT_ICONS } from '@/components/shared/accounts/accountIcons';
import { Button } from '@/components/ui/Button';
import { FigureStrip } from '@/components/ui/cards/FigureStrip';
import { EmptyList } from '@/components/ui/list/EmptyList';
import { PagedList } from '@/components/ui/list/PagedList';
import { PartialNote } from '@/components/ui/list/PartialNote';
import { calculateTransactionStats } from '@/domain/accounts/accountFigures';
import { useMissingRows } from '@/hooks/data/lists/useMissingRows';
import { useCurrency } from '@/hooks/session/useCurrency';
import { shownPeriod } from '@/utils/values/periods';
import type { OpenSheet } from '../AccountSheets';
import { ACCOUNT_TEXTS, type OwnKind } from '../accountTexts';
import { signedAmount } from '../transactionLooks';
import { statFigures } from './statFigures';
import { TransactionCard, transactionColumns } from './transactionRows';
import type { History } from './useHistories';

interface HistoryTabProps {
  history: History;
  open: (sheet: OpenSheet) => void;
  /** Reloads the balances with the rows. */
  reloadSummary: () => void;
}

/** The movements of one account in a period, with their totals. */
export function HistoryTab({ history, open, reloadSummary }: HistoryTabProps) {
  const { kind, list, account, range } = history;
  const { formatCurrency } = useCurrency();
  const areSumsAwaited = useMissingRows(list);
  const ownKind = kind === 'bank' || kind === 'pos' ? kind : null;

  if (ownKind && !account) {
    const { none, word } = ACCOUNT_TEXTS[ownKind];
    return (
      <EmptyList icon={ACCOUNT_ICONS[ownKind]} title={none}>
        <Button
          kind="outline"
          icon="add"
          title={`Add ${word} Account`}
          onPress={() => open({ sheet: 'form', kind: ownKind })}
        />
      </EmptyList>
    );
  }

  function refresh() {
    reloadSummary();
    return list.refresh();
  }

  const sums = statFigures(calculateTransactionStats(list.rows), formatCurrency);
  const figures = areSumsAwaited ? sums.map(({ label }) => ({ label, value: '…', note: '…' })) : sums;

  return (
    <PagedList
      list={{ ...list, refresh }}
      noun="transactions"
      figures={figures}
      nameOf={(transaction) =>
        `${signedAmount(transaction, formatCurrency).value} ${transaction.paymentDescription}`
      }
      head={
        <>
          {!areSumsAwaited && <PartialNote list={list} noun="transactions" />}
          {list.rows.length > 0 && <FigureStrip figures={figures} />}
          {ownKind && <AccountSelector kind={ownKind} history={history} />}
        </>
      }
      summary={shownPeriod(range)}
      card={(transaction) => <TransactionCard transaction={transaction} />}
      columns={transactionColumns(formatCurrency)}
      onOpen={(transaction) => open({ sheet: 'details', transaction })}
      texts={{ end: 'No more transactions' }}
      empty={<EmptyList icon="document-text-outline" title="No transactions found" />}
    />
  );
}

function AccountSelector({ kind, history }: { kind: OwnKind; history: History }) {
  const { account, choose, list } = history;
  const { word, none } = ACCOUNT_TEXTS[kind];
  return (
    <AccountPicker
      label={`Select ${word} Account`}
      kinds={[kind]}
      isChips
      describe={({ name }, balance) => ({ title: `${name} · ${balance}` })}
      value={account?.id ?? ''}
      onChange={(id) => (id === account?.id ? list.refresh() : choose(id))}
      emptyText={none}
    />
  );
}
