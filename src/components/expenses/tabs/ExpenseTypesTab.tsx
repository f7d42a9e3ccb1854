import { useState } from 'react';
import { PagedList } from '@/components/ui/list/PagedList';
import type { RowAction } from '@/components/ui/list/RowActions';
import type { ExpenseType } from '@/domain/expenses/expense';
import { withFigures } from '@/domain/expenses/expenseFigures';
import { may } from '@/domain/session/rights';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useCardsPerRow } from '@/hooks/ui/useWideWindow';
import { PeriodBanner } from '../PeriodBanner';
import { ExpenseTypeCard, NoExpenseTypes, TypeAmount } from './ExpenseTypeCard';
import type { OverviewTabProps } from './overviewTab';

/** The types with the amounts spent on them in the period. */
export function ExpenseTypesTab({ overview, period, open }: OverviewTabProps) {
  const { data, types, failure, isLoading, reload } = overview;
  const canEdit = may(useSignedIn().role, 'changeExpenseType');
  const cardsPerRow = useCardsPerRow();
  const [isRefreshing, setIsRefreshing] = useState(false);

  async function refresh() {
    setIsRefreshing(true);
    await reload();
    setIsRefreshing(false);
  }

  const actionsOf = (type: ExpenseType): RowAction[] => [
    { icon: 'create-outline', label: 'Edit', onPress: () => open({ sheet: 'type', type }) },
    {
      icon: 'trash-outline',
      label: 'Delete',
      color: 'danger',
      onPress: () => open({ sheet: 'delete', type }),
    },
  ];

  return (
    <PagedList
      // The screen reports failed reloads.
      list={{
        rows: types,
        isCurrent: data !== undefined,
        failure: data ? null : failure,
        isLoading,
        isRefreshing,
        refresh,
      }}
      noun="expense types"
      nameOf={({ name }) => name}
      head={<PeriodBanner period={period} />}
      card={(type) => <ExpenseTypeCard type={type} />}
      cardFoot={data && ((type) => <TypeAmount type={withFigures(type, data.summary)} color="primary" />)}
      cardsPerRow={cardsPerRow}
      onOpen={(type) => open({ sheet: 'history', type })}
      actions={canEdit ? actionsOf : undefined}
      endSpace={80}
      empty={<NoExpenseTypes onCreate={() => open({ sheet: 'type' })} />}
    />
  );
}
