import { placeNamedIn } from '../../http/access';
import { asked } from '../../http/lists';
import { type Body, found, optionalText, requiredNumber, requiredText } from '../../http/refusal';
import { atPlural, LEADERS, route } from '../../http/router';
import { sum } from '../../ledgers';
import { moveStock } from '../inventory/stock';
import { productOnSale } from '../products/catalogue';
import { breakdownOf } from '../products/productViews';
import { addFacility, changeFacility, deleteFacility, type FacilityInput, facilityOf } from './facilities';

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
    ({ place, body }) => ({ success: true, data: addFacility(place, readFacility(body)) }),
    LEADERS,
  ),

  route(
    'PUT',
    atPlural('/facilities/:facilityId'),
    ({ place, params, body }) => ({
      success: true,
      data: changeFacility(place, facilityOf(place, params.facilityId), readFacility(body)),
    }),
    LEADERS,
  ),

  route(
    'DELETE',
    atPlural('/facilities/:facilityId'),
    ({ place, params }) => {
      deleteFacility(place, facilityOf(place, params.facilityId));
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
      const place = placeNamedIn(call, call.body);
      const { facilities, tenant } = place;
      const mainStore = { name: 'Main Store', type: 'main_store', address: tenant.address, isActive: true };
      const existing = [...facilities.values()].find(({ type }) => type === mainStore.type);
      return { success: true, data: existing ?? addFacility(place, mainStore) };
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

const readFacility = (body: Body): FacilityInput => ({
  name: requiredText(body, 'name', 'Facility name'),
  type: requiredText(body, 'type', 'Facility type'),
  address: optionalText(body, 'address') ?? '',
  isActive: body.isActive !== false,
});
