import { asked, inPeriod, newestFirst } from '../../http/lists';
import {
  type Body,
  found,
  optionalText,
  requiredNumber,
  requiredRows,
  requiredText,
} from '../../http/refusal';
import { atPlural, LEADERS, route } from '../../http/router';
import type { Place } from '../../world';
import { cancelTransfer, completeTransfer, createTransfers, type TransferInput } from './transfers';

const FILTERS = ['status', 'fromFacilityId', 'toFacilityId', 'productId', 'initiatedBy', 'unitType'] as const;

export const transferRoutes = [
  route('GET', atPlural('/stock-transfers'), ({ place, query }) => {
    const during = inPeriod(query);
    const transfers = [...place.transfers.values()].filter(
      (transfer) =>
        during(transfer.transferDate) && FILTERS.every((name) => asked(query, name, transfer[name])),
    );
    return newestFirst(transfers, query, 'transferDate');
  }),

  route('GET', atPlural('/stock-transfers/:id'), ({ place, params }) => ({
    success: true,
    data: transferOf(place, params.id),
  })),

  route('POST', atPlural('/stock-transfers'), ({ place, body, user }) => {
    const several = Array.isArray(body);
    const inputs = requiredRows({ transfers: several ? body : [body] }, 'transfers').map(readTransfer);
    const transfers = createTransfers(place, inputs, { by: user });
    return { success: true, data: several ? transfers : transfers[0] };
  }),

  route(
    'POST',
    atPlural('/stock-transfers/:id/complete'),
    ({ place, params, user }) => completeTransfer(place, transferOf(place, params.id), { by: user }),
    LEADERS,
  ),

  route(
    'POST',
    atPlural('/stock-transfers/:id/cancel'),
    ({ place, params, body, user }) =>
      cancelTransfer(transferOf(place, params.id), optionalText(body, 'reason'), { by: user }),
    LEADERS,
  ),

  route('GET', atPlural('/stats/stock-transfers'), ({ place }) => {
    const data = { total: place.transfers.size, pending: 0, completed: 0, cancelled: 0 };
    for (const { status } of place.transfers.values()) data[status] += 1;
    return { success: true, data };
  }),
];

const transferOf = (place: Place, id: string) => found(place.transfers.get(id), 'Transfer');

const readTransfer = (body: Body): TransferInput => ({
  fromFacilityId: requiredText(body, 'fromFacilityId', 'The source facility'),
  toFacilityId: requiredText(body, 'toFacilityId', 'The destination facility'),
  productId: requiredText(body, 'productId', 'The product'),
  quantity: requiredNumber(body, 'quantity', 'The quantity'),
  batchNumber: optionalText(body, 'batchNumber'),
  notes: optionalText(body, 'notes'),
});
