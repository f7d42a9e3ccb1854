import { asked } from '../../http/lists';
import { found, optionalText, Refusal, requiredText } from '../../http/refusal';
import { route } from '../../http/router';
import { sum } from '../../ledgers';
import { add, type Place } from '../../world';
import type { Role } from '../session/records';
import type { Facility } from './records';

const LEADERS = { roles: ['admin', 'manager'] satisfies Role[] };

/** Facilities write the branch's segment in the plural. */
const here = <const Tail extends string>(tail: Tail) =>
  [`/api/tenants/:tenantId${tail}`, `/api/tenants/:tenantId/sub-locations/:subLocationId${tail}`] as const;

export const facilityRoutes = [
  route('GET', here('/facilities'), ({ place, query }) => {
    const search = (query.get('search') ?? '').trim().toLowerCase();
    const type = query.get('type');
    const facilities = [...place.facilities.values()].filter(
      (facility) =>
        (!type || type === 'all' || facility.type === type) &&
        asked(query, 'isActive', String(facility.isActive)) &&
        `${facility.name} ${facility.address}`.toLowerCase().includes(search),
    );
    return { success: true, data: facilities };
  }),

  route('GET', here('/facilities/:facilityId'), ({ place, params }) => ({
    success: true,
    data: facilityOf(place, params.facilityId),
  })),

  route(
    'POST',
    here('/facilities'),
    ({ place, body }) => ({ success: true, data: add(place.facilities, readFacility(place, body)) }),
    LEADERS,
  ),

  route(
    'PUT',
    here('/facilities/:facilityId'),
    ({ place, params, body }) => {
      const { id } = facilityOf(place, params.facilityId);
      const facility = { id, ...readFacility(place, body, id) };
      place.facilities.set(id, facility);
      return { success: true, data: facility };
    },
    LEADERS,
  ),

  route(
    'DELETE',
    here('/facilities/:facilityId'),
    ({ place, params }) => {
      const { id, name } = facilityOf(place, params.facilityId);
      if ([...place.products.keys()].some((productId) => place.stock.quantity(productId, id) !== 0)) {
        throw new Refusal(409, `${name} still holds stock`);
      }
      place.facilities.delete(id);
      return { success: true, message: 'Facility deleted' };
    },
    LEADERS,
  ),

  route('GET', here('/stats/facilities'), ({ place }) => {
    const facilities = [...place.facilities.values()];
    const active = facilities.filter((facility) => facility.isActive).length;
    const totalStock = sum(place.products.keys(), (productId) => place.stock.quantity(productId));
    return { success: true, data: { total: facilities.length, active, totalStock } };
  }),

  route(
    'GET',
    '/api/tenants/:tenantId/facilities/:facilityId/inventory/:productId',
    ({ place, params }) => {
      const { id } = facilityOf(place, params.facilityId);
      found(place.products.get(params.productId), 'Product');
      return { success: true, data: { quantity: place.stock.quantity(params.productId, id) } };
    },
    { branchUsersToo: true },
  ),
];

const facilityOf = (place: Place, id: string) => found(place.facilities.get(id), 'Facility');

function readFacility(place: Place, body: Record<string, unknown>, ownId?: string): Omit<Facility, 'id'> {
  const name = requiredText(body, 'name', 'Facility name');
  const sameName = [...place.facilities.values()].find(
    (facility) => facility.name.toLowerCase() === name.toLowerCase(),
  );
  if (sameName && sameName.id !== ownId) throw new Refusal(409, 'Facility name already exists');
  return {
    name,
    type: requiredText(body, 'type', 'Facility type'),
    address: optionalText(body, 'address') ?? '',
    isActive: body.isActive !== false,
  };
}
