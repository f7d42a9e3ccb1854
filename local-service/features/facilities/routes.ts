import { placeNamedIn } from '../../http/access';
import { asked } from '../../http/lists';
import { found, optionalText, Refusal, requiredNumber, requiredText } from '../../http/refusal';
import { atPlural, LEADERS, route } from '../../http/router';
import { sum } from '../../ledgers';
import { add, type Place } from '../../world';
import { moveStock } from '../inventory/stock';
import { productOnSale } from '../products/catalogue';
import { breakdownOf } from '../products/productViews';
import type { Facility } from './records';

export const facilityRoutes = [
  route('GET', atPlural('/facilities'), ({ place, query }) => {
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

  route('GET', atPlural('/facilities/:facilityId'), ({ place, params }) => ({
    success: true,
    data: facilityOf(place, params.facilityId),
  })),

  route(
    'POST',
    atPlural('/facilities'),
    ({ place, body }) => ({ success: true, data: add(place.facilities, readFacility(place, body)) }),
    LEADERS,
  ),

  route(
    'PUT',
    atPlural('/facilities/:facilityId'),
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
    atPlural('/facilities/:facilityId'),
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

  route('GET', atPlural('/stats/facilities'), ({ place }) => {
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

  route('POST', atPlural('/inventory'), ({ place, body, user }) => {
    const productId = requiredText(body, 'productId', 'The product');
    const facilityId = requiredText(body, 'facilityId', 'The facility');
    const quantity = requiredNumber(body, 'quantity', 'The quantity');
    moveStock(place, [{ productId, facilityId, quantity }], { by: user, type: 'stock_adjustment' });
    return {
      success: true,
      data: { productId, facilityId, quantity: place.stock.quantity(productId, facilityId) },
    };
  }),

  route(
    'POST',
    '/api/tenants/:tenantId/ensure-main-store',
    (call) => {
      const { facilities, tenant } = placeNamedIn(call, call.body);
      const mainStore = { name: 'Main Store', type: 'main_store', address: tenant.address, isActive: true };
      const existing = [...facilities.values()].find(({ type }) => type === mainStore.type);
      return { success: true, data: existing ?? add(facilities, mainStore) };
    },
    { branchUsersToo: true },
  ),

  route(
    'GET',
    '/api/tenants/:tenantId/products/:productId/facility-summary',
    (call) => {
      const place = placeNamedIn(call, Object.fromEntries(call.query));
      const product = productOnSale(place, call.params.productId);
      const data = {
        totalQuantity: place.stock.quantity(product.id),
        facilities: breakdownOf(place, product),
      };
      return { success: true, data };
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
