import type { SupplierDebtSummary } from '@/domain/liabilities/supplierDebt';
import { createAsker, holdChanges } from '@/services/core/underWay';
import { liabilityService } from '@/services/liabilities/liability.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';
import { holdSession } from '@/utils/sessionScope';
import { timeSince } from '@/utils/values/dates';

/** How long the debt is shown again without asking, while nobody has told of a change. */
const STAYS_NEW = 120_000;

/**
 * Reads what the suppliers are owed. That takes many requests, so all screens that show the debt share one reading: it
 * goes on while any of them waits.
 *
 * @param show gets what has come so far, and null as each reading begins: a part of a former one may hold a debt that has
 * just been paid
 */
export function createDebtReading(show: (part: SupplierDebtSummary | null) => void) {
  const askOnce = createAsker('supplierDebt');
  const waiting = new Set<() => boolean>();
  let newest: symbol;
  let isNew = () => false;

  async function readAnew() {
    const mine = Symbol();
    const [isUnchanged, isSameSession] = [holdChanges('supplierDebt'), holdSession()];
    newest = mine;
    show(null);
    const summary = await atOwnPlace(liabilityService.getSupplierDebtSummary)({
      isWanted: () => newest === mine && [...waiting].some((isWanted) => isWanted()),
      onPart: (part) => newest === mine && isSameSession() && show(part),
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
      return askOnce('debt', readAnew).finally(() => waiting.delete(mine));
    },
  };
}
