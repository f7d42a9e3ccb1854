import type { Service } from '@/domain/services/service';
import { newestOf } from '@/services/core/lookFirst';
import { overtaken } from '@/utils/failures/failures';
import { loadService } from './useServices';

/**
 * Call this before services are billed. Throws if a price has changed since the user saw it.
 *
 * @param renew updates the prices in the form, for the next attempt
 * @returns the newest version of the services
 */
export async function lookAtServices(shown: readonly Service[], renew: (newest: Service[]) => void) {
  const newest = await newestOf(shown, ({ id }) => loadService(id));
  const repriced = shown.filter(({ price }, index) => price !== newest[index]?.price);
  if (repriced.length === 0) return newest;
  renew(newest);
  throw overtaken(`New prices: ${repriced.map(({ name }) => name).join(', ')}.`);
}
