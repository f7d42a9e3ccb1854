import { useState } from 'react';
import { EmptyList } from '@/components/ui/list/EmptyList';
import { ListToolbar } from '@/components/ui/list/ListToolbar';
import { PagedList } from '@/components/ui/list/PagedList';
import { PeriodDialog } from '@/components/ui/sheets/PeriodDialog';
import { DEALING_NAMES, type Dealing, type DealingKind } from '@/domain/suppliers/dealings';
import type { Supply } from '@/domain/supplies/supply';
import { isSupplyReturn } from '@/domain/supplies/supplyRules';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import { useCurrency } from '@/hooks/session/useCurrency';
import type { ScreenPeriod } from '@/hooks/ui/usePeriod';
import { formatDate } from '@/utils/values/dates';
import { type DateRange, shownPeriod } from '@/utils/values/periods';
import { DealingRow } from './DealingRow';
import { SupplySheet } from './SupplySheet';

interface DealingsTabProps {
  kind: DealingKind;
  list: PagedListState<Dealing>;
  dates: ScreenPeriod;
  onRange: (range: DateRange) => void;
  onPrintSupply: (supply: Supply) => Promise<void>;
}

const PERIOD_TEXTS = { from: 'From Date', to: 'To Date', cancel: '', apply: 'Apply Filter' };

/** A supplier's supplies or returns in a period. */
export function DealingsTab({ kind, list, dates, onRange, onPrintSupply }: DealingsTabProps) {
  const { one, title } = DEALING_NAMES[kind];
  const { formatCurrency } = useCurrency();
  const [isChoosingRange, setIsChoosingRange] = useState(false);
  const [opened, setOpened] = useState<Dealing | null>(null);
  const { period: range, current, isCustom } = dates;
  const resetDateRange = () => onRange(current);
  return (
    <>
      <PagedList
        list={list}
        noun={kind}
        texts={{
          loadingMore: `Loading more ${kind}...`,
          end: list.rows.length < list.pageSize ? '' : `No more ${kind} to load`,
        }}
        head={
          <ListToolbar
            period={{
              text: shownPeriod(range),
              isCustom,
              onPress: () => setIsChoosingRange(true),
            }}
            actions={
              isCustom ? [{ icon: 'close-circle-outline', label: 'Reset', onPress: resetDateRange }] : []
            }
          />
        }
        summary={list.answered && `${title} History (${list.total})`}
        nameOf={({ totalAmount, timeStamp }) => `${formatCurrency(totalAmount)}, ${formatDate(timeStamp)}`}
        card={(dealing) => <DealingRow dealing={dealing} />}
        onOpen={kind === 'supplies' ? setOpened : undefined}
        empty={
          <EmptyList
            icon={kind === 'supplies' ? 'cube-outline' : 'return-down-back-outline'}
            title={`No ${one} records found`}
          />
        }
      />
      {isChoosingRange && (
        <PeriodDialog
          value={range}
          presets={[]}
          texts={PERIOD_TEXTS}
          onApply={onRange}
          resetTo={current}
          onClose={() => setIsChoosingRange(false)}
        />
      )}
      {opened && !isSupplyReturn(opened) && (
        <SupplySheet supply={opened} onPrint={() => onPrintSupply(opened)} onClose={() => setOpened(null)} />
      )}
    </>
  );
}
