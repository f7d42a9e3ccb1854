import { renderService } from '../../features/services/services';
import type { Day } from '../day';

export function servicesDay({ place, chance, staff, at }: Day): void {
  for (const role of ['admin', 'attendant'] as const) {
    const serviceId = chance.pick([...place.services.keys()]);
    at(chance.next(), (now) => renderService(place, staff(role), { serviceId, at: now }));
  }
}
