import type { SupplierDebtSummary } from '@/domain/liabilities/supplierDebt';
import { countChanges, createAsker } from '@/services/core/underWay';
import { liabilityService } from '@/services/liabilities/liability.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';
import { holdSession } from '@/utils/sessionScope';
import { timeSince } from '@/utils/values/dates';

/** How long the debt is shown again without asking, while nobody has told of a change. */
const STAYS_NEW = 120_000;

/** What happens all day in a shop and leaves the suppliers' money alone: paths of changes, then kinds of notices. */
const OF_NO_SUPPLIER =
  /\/(createSale|sales\w*|services|customers|products|notifications|stockAdjustment)(\/|$)|^(sales( return)?|service|product|low quantity|stock adjustment)$/;

const holdDebt = countChanges((what) => !OF_NO_SUPPLIER.test(what));

/**
 * Reads what the suppliers are owed. That takes many requests, so all screens that show the debt share one reading: it
 * goes on while any of them waits.
 *
 * @param show gets what has come so far, and null as each reading begins: a part of a former one may hold a debt that has
 * just been paid
 */
export function createDebtReading(show: (part: SupplierDebtSummary | null) => void) {
  const { ask } = createAsker(holdDebt);
  const waiting = new Set<() => boolean>();
  let isNew = () => false;

  async function readAnew(isNewest: () => boolean) {
    const [isUnchanged, isSameSession] = [holdDebt(), holdSession()];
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
    /** Whether what was read last needs no further look. */
    isNew: () => isNew(),
    async read(isWanted: () => boolean) {
      const mine = () => isWanted();
      waiting.add(mine);
      return ask('debt', readAnew).finally(() => waiting.delete(mine));
    },
  };
}
