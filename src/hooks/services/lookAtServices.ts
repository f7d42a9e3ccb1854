import type { Service } from '@/domain/services/service';
import { nullIfMissing } from '@/services/core/client';
import { forChange } from '@/services/core/oneRecord';
import { overtaken } from '@/utils/failures/failures';
import { readService } from './useServices';

/**
 * Comes before services are billed, and fails when one has been deleted, or costs something else than its user saw.
 *
 * @param renew brings the form the newest prices, by which the next press is measured
 * @returns the services as they are now
 */
export async function lookAtServices(shown: readonly Service[], renew: (newest: Service[]) => void) {
  const found = await forChange(Promise.all(shown.map(({ id }) => readService(id).catch(nullIfMissing))));
  const newest = found.filter((service) => service !== null);
  if (newest.length < shown.length) {
    const gone = shown.filter((_, index) => !found[index]);
    throw overtaken(`No longer offered: ${namesOf(gone)}.`);
  }

  const repriced = shown.filter(({ price }, index) => price !== newest[index]?.price);
  if (repriced.length === 0) return newest;
  renew(newest);
  throw overtaken(`New prices: ${namesOf(repriced)}.`);
}

const namesOf = (services: readonly Service[]) => services.map(({ name }) => name).join(', ');
