import type { Liability } from '@/domain/liabilities/liability';
import { useNewestRecord } from '@/hooks/data/useNewestRecord';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { readAllPages } from '@/services/core/listPage';
import { liabilityService } from '@/services/liabilities/liability.service';
import { toCents } from '@/utils/values/money';

/** The liability that a payment was opened with. No request asks for a single one: the list has it. */
export function useNewestLiability(opened: Liability) {
  const { tenantId, subLocationId } = useSignedIn();
  return useNewestRecord(opened, {
    async read() {
      const all = await readAllPages(({ page, limit }) =>
        liabilityService.getLiabilities(tenantId, subLocationId, page, limit),
      );
      return all.find(({ id }) => id === opened.id) ?? null;
    },
    figures: ({ remaining_amount, status }) => [toCents(remaining_amount), status],
    fallback: 'Failed to fetch liabilities',
  });
}
