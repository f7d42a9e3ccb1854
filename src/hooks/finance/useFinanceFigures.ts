import { daysOf, type FinancePeriod } from '@/domain/finance/financePeriod';
import { isPart } from '@/domain/liabilities/supplierDebt';
import { useAccountOverview } from '@/hooks/accounts/useAccounts';
import { type Course, useLoad } from '@/hooks/data/useLoad';
import { useSupplierDebt } from '@/hooks/liabilities/useLiabilities';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useToday } from '@/hooks/ui/useToday';
import { assetService } from '@/services/assets/asset.service';
import { readAllPages } from '@/services/core/listPage';
import { ExpensesService } from '@/services/expenses/expenses.service';
import { liabilityService } from '@/services/liabilities/liability.service';
import { CreditNoteService } from '@/services/suppliers/creditNote.service';
import { sumMoney } from '@/utils/values/money';

/**
 * The figures of the finance dashboard. Each is loaded completely and independently, so that it doesn't
 * depend on other screens' lists, and an error only affects one.
 */
export function useFinanceFigures(period: FinancePeriod) {
  const { tenantId, subLocationId } = useSignedIn();

  async function totalAssets({ isWanted }: Course<number>) {
    const all = await readAllPages(
      ({ page, limit }) => assetService.getAssets(tenantId, subLocationId, page, limit),
      { isWanted },
    );
    return sumMoney(all, (asset) => asset.current_value);
  }

  async function totalLiabilities({ isWanted }: Course<number>) {
    const all = await readAllPages(
      ({ page, limit }) => liabilityService.getLiabilities(tenantId, subLocationId, page, limit),
      { isWanted },
    );
    return sumMoney(all, (liability) => liability.remaining_amount);
  }

  const accounts = useAccountOverview();
  const assets = useLoad('assets', totalAssets);
  const liabilities = useLoad('liabilities', totalLiabilities);
  const { summary: debt, ...supplierDebt } = useSupplierDebt();
  const creditNotes = useLoad('credit notes', () =>
    CreditNoteService.getCreditNoteSummary(tenantId, subLocationId),
  );
  const expenses = useLoad(JSON.stringify([period, useToday()]), () =>
    ExpensesService.getExpenseSummary(tenantId, subLocationId, daysOf(period, new Date())),
  );

  const loads = [accounts, assets, liabilities, supplierDebt, creditNotes, expenses];
  const reload = () => Promise.all(loads.map((load) => load.reload()));

  return {
    accounts: accounts.summary ?? undefined,
    totalAssets: assets.data,
    totalLiabilities: liabilities.data,
    supplierDebt: debt && !isPart(debt) ? debt : undefined,
    creditNotes: creditNotes.data,
    periodExpenses: expenses.data?.totalExpenses,
    failure: loads.find((load) => load.failure)?.failure ?? null,
    isLoading: loads.some((load) => load.isLoading),
    hasNothingYet: !accounts.summary && loads.every((load) => load.isLoading),
    reload,
  };
}

export type FinanceFigures = ReturnType<typeof useFinanceFigures>;
