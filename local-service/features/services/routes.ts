/*
 * Handles the requests for the service catalogue and for services rendered to customers. The
 * handlers turn query and body into typed input, leave the booking to `renderService` and
 * `confirmPayment`, and read or change the place's maps directly for the rest. Both lists filter
 * first and then hand the remaining records to `listPage` for search, sorting and display.
 * Creating and updating a service share one reader, so the same rules hold for both.
 */
import { asked, askedRange, inPeriod, listPage } from '../../http/lists';
import {
  type Body,
  found,
  oneOf,
  optionalText,
  Refusal,
  requiredNumber,
  requiredRows,
  requiredText,
} from '../../http/refusal';
import { at, atEnd, route } from '../../http/router';
import type { Place } from '../../world';
import { customerName } from '../accounts/bills';
import { confirmPayment, readPayment } from '../accounts/payments';
import { addService, renderService, type ServiceInput, serviceOf } from './services';

export const serviceRoutes = [
  route('GET', atEnd('/all-services'), ({ place, query }) => {
    // A category of nothing but spaces becomes an empty text and filters nothing, as if it weren't
    // given.
    const category = query.get('category')?.trim();
    const inRange = askedRange(query, 'minPrice', 'maxPrice');
    const services = [...place.services.values()].filter(
      (service) =>
        (!category || service.categories.includes(category)) &&
        asked(query, 'isActive', String(service.isActive)) &&
        inRange(service.price),
    );
    return listPage(services, {
      query,
      search: (service) => [service.name, service.description],
      sortBy: 'createdAt',
      sortOrder: 'desc',
      show: (service) => service,
    });
  }),

  route('POST', at('/services'), ({ place, body, user }) => ({
    success: true,
    id: addService(place, readService(body), { by: user }).id,
  })),
  route('GET', at('/services/:id'), ({ place, params }) => serviceOf(place, params.id)),
  route('PUT', at('/services/:id/update'), ({ place, params, body }) => {
    // Both arguments are evaluated before anything is assigned, so an unknown id or an invalid
    // body leaves the service unchanged. The id and creation time aren't in the input and stay.
    Object.assign(serviceOf(place, params.id), readService(body));
  }),
  route('DELETE', at('/services/:id/delete'), ({ place, params }) => {
    // Looking the service up first refuses an unknown id, which the map's `delete` would silently
    // ignore.
    place.services.delete(serviceOf(place, params.id).id);
  }),

  route(
    'GET',
    [
      '/api/tenants/:tenantId/services/render/all',
      '/api/tenants/:tenantId/all-services-render/sub-location/:subLocationId',
    ],
    ({ place, query }) => listRendered(place, query),
  ),

  route('POST', at('/services/render/new'), ({ place, body, user }) => {
    // Spreading a missing `service` gives an empty object, so the request is refused for its
    // missing rows instead of failing with a TypeError.
    const sent = { ...(body.service as Body) };
    // The price is required here, although `renderService` could take it from the catalogue.
    const lines = requiredRows(sent, 'servicesList').map((line) => ({
      id: requiredText(line, 'id', 'The service'),
      price: requiredNumber(line, 'price', 'The price'),
    }));
    const input = { ...readPayment(sent, 'serviceTaxAmount'), lines };
    return { success: true, serviceId: renderService(place, input, { by: user }).id };
  }),

  route('GET', at('/services/render/:id'), ({ place, params }) => renderedOf(place, params.id)),

  route(
    'PUT',
    [
      '/api/tenants/:tenantId/services/render/:id/status',
      '/api/tenants/:tenantId/sub-location/:subLocationId/rendered-service/status/:id',
    ],
    ({ place, params, body, user }) => {
      // No other status is accepted, so this route can confirm a payment but not reopen or cancel
      // it.
      oneOf(body, 'status', ['paid']);
      confirmPayment(place, renderedOf(place, params.id), { by: user });
    },
  ),
];

/**
 * Declared after the routes that use it, which works because the handlers only call it once the
 * module has loaded.
 */
const renderedOf = (place: Place, id: string) => found(place.renderedServices.get(id), 'Rendered service');

function listRendered(place: Place, query: URLSearchParams) {
  const during = inPeriod(query);
  const inRange = askedRange(query, 'minAmount', 'maxAmount');
  // A record that lacks one of the three fields is compared as an empty text.
  const records = [...place.renderedServices.values()].filter(
    (record) =>
      during(record.timeStamp) &&
      inRange(record.totalAmount) &&
      (['paymentType', 'customerId', 'status'] as const).every((name) =>
        asked(query, name, record[name] ?? ''),
      ),
  );
  // The filter made a new array, so reversing it in place doesn't disturb the stored order.
  return listPage(records.reverse(), {
    query,
    search: (record) => [
      record.id,
      customerName(record),
      record.description,
      ...record.servicesList.map((line) => line.name),
    ],
    sortBy: 'timeStamp',
    sortOrder: 'desc',
    show: (record) => record,
  });
}

/**
 * Optional fields that are missing get defaults: no description, no categories, active. As updates
 * use this too, leaving a field out resets it instead of keeping the old value. Only a literal
 * `false` makes a service inactive; the text "false" doesn't.
 */
function readService(body: Body): ServiceInput {
  const name = requiredText(body, 'name', 'Service name');
  const price = requiredNumber(body, 'price', 'Price');
  const duration = requiredNumber(body, 'duration', 'Duration');
  if (price === 0 || duration === 0) throw new Refusal(400, 'Price and duration must be more than 0');
  return {
    name,
    description: optionalText(body, 'description') ?? '',
    price,
    duration,
    categories: Array.isArray(body.categories) ? body.categories.map(String) : [],
    isActive: body.isActive !== false,
  };
}
