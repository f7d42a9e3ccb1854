import type { Service } from '@/domain/services/service';
import { lookForAll } from '@/services/core/lookFirst';
import { overtaken } from '@/utils/failures/failures';
import { readService } from './useServices';

/**
 * Call this before services are billed. Throws if one was deleted, or if its price has changed since the user
 * saw it.
 *
 * @param renew updates the prices in the form, for the next attempt
 * @returns the newest version of the services
 */
export async function lookAtServices(shown: readonly Service[], renew: (newest: Service[]) => void) {
  const newest = await lookForAll(
    shown,
    ({ id }) => readService(id),
    (gone) => `No longer offered: ${namesOf(gone)}.`,
  );
  const repriced = shown.filter(({ price }, index) => price !== newest[index]?.price);
  if (repriced.length === 0) return newest;
  renew(newest);
  throw overtaken(`New prices: ${namesOf(repriced)}.`);
}

const namesOf = (services: readonly Service[]) => services.map(({ name }) => name).join(', ');
