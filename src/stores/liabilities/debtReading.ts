import type { SupplierDebtSummary } from '@/domain/liabilities/supplierDebt';
import { countChanges, createAsker } from '@/services/core/underWay';
import { liabilityService } from '@/services/liabilities/liability.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';
import { watchSession } from '@/utils/sessionScope';
import { timeSince } from '@/utils/values/dates';

/** How long the debt is shown without a reload if no change was reported. */
const STAYS_NEW = 120_000;

/** Frequent events that don't affect the suppliers' debts: paths of changes, then types of notifications. */
const OF_NO_SUPPLIER =
  /\/(createSale|sales\w*|services|customers|products|notifications|stockAdjustment)(\/|$)|^(sales( return)?|service|product|low quantity|stock adjustment)$/;

const watchDebt = countChanges((what) => !OF_NO_SUPPLIER.test(what));

/**
 * Loads what the suppliers are owed. That takes many requests, so all screens share them: loading continues
 * while any screen needs it.
 *
 * @param show called with the result so far, and with null when loading starts, since an earlier partial
 *   result may include a debt that was just paid
 */
export function createDebtReading(show: (part: SupplierDebtSummary | null) => void) {
  const { ask } = createAsker(watchDebt);
  const waiting = new Set<() => boolean>();
  let isNew = () => false;

  async function readAnew(isNewest: () => boolean) {
    const [isUnchanged, isSameSession] = [watchDebt(), watchSession()];
    show(null);
    const summary = await atOwnPlace(liabilityService.getSupplierDebtSummary)({
      isWanted: () => isNewest() && [...waiting].some((isWanted) => isWanted()),
      onPart: (part) => isNewest() && show(part),
    });
    const readAt = Date.now();
    isNew = () => isUnchanged() && isSameSession() && timeSince(readAt) < STAYS_NEW;
    return summary;
  }

  return {
    /** Whether the last result is still up to date. */
    isNew: () => isNew(),
    async read(isWanted: () => boolean) {
      const mine = () => isWanted();
      waiting.add(mine);
      return ask('debt', readAnew).finally(() => waiting.delete(mine));
    },
  };
}
