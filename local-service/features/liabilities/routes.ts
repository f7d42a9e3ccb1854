import { asked, inPeriod, newestFirst } from '../../http/lists';
import { found, requiredNumber } from '../../http/refusal';
import { at, type Call, OFFICE, route } from '../../http/router';
import { addLiability, adjustLiability, changeLiability, deleteLiability, refuseTax } from './liabilities';
import { readLiability, readLiabilityChange } from './liabilityForm';

export const liabilityRoutes = [
  route('GET', at('/liabilities'), ({ place, query }) =>
    newestFirst(place.liabilities.values(), query, 'createdAt'),
  ),
  route(
    'POST',
    at('/liabilities/new'),
    ({ place, user, body }) => {
      const input = readLiability(body);
      refuseTax(input);
      return addLiability(place, input, requiredNumber(body, 'remaining_amount', 'Remaining amount'), {
        by: user,
      });
    },
    OFFICE,
  ),
  route('PUT', at('/liabilities/:id'), (call) =>
    changeLiability(
      liabilityOf(call),
      readLiability(call.body),
      requiredNumber(call.body, 'remaining_amount', 'Remaining amount'),
      { by: call.user },
    ),
  ),
  route(
    'DELETE',
    [
      '/api/tenants/:tenantId/liabilities/:id',
      '/api/tenants/:tenantId/sub-location/:subLocationId/liabilities/:id/delete',
    ],
    (call) => deleteLiability(call.place, liabilityOf(call)),
  ),
  route('PUT', at('/liabilities/:id/adjust'), (call) =>
    adjustLiability(call.place, liabilityOf(call), readLiabilityChange(call.body), { by: call.user }),
  ),
  route('GET', at('/history/liabilities'), ({ place, query }) => {
    const during = inPeriod(query);
    const rows = place.liabilityHistory.filter(
      (row) =>
        during(row.createdAt) &&
        asked(query, 'liabilityId', row.liabilityId) &&
        asked(query, 'liability_type', row.liability_type) &&
        asked(query, 'paymentType', row.paymentType),
    );
    const { data, page, limit, total } = newestFirst(rows, query, 'createdAt');
    return { data, page, limit, total };
  }),
];

const liabilityOf = ({ place, params }: Call<'id'>) => found(place.liabilities.get(params.id), 'Liability');
