import { asked, inPeriod, newestFirst, optionalDay } from '../../http/lists';
import { found, optionalNumber, Refusal } from '../../http/refusal';
import type { Method } from '../../http/request';
import { at, type Call, OFFICE, route } from '../../http/router';
import { sum } from '../../ledgers';
import { readAsset, readValueChange } from './assetForm';
import { addAsset, adjustAsset, changeAsset, deleteAsset, setContributionDates } from './assets';
import { ASSET_TYPES, type Asset } from './records';

/** All routes for assets exist for the main location and for branches, and require an office role. */
const assets = (method: Method, tail: string, handle: (call: Call<'id'>) => unknown) =>
  route<string>(method, at(`/assets${tail}`), (call) => handle(call as Call<'id'>), OFFICE);

export const assetRoutes = [
  assets('GET', '', ({ place, query }) => newestFirst(place.assets.values(), query, 'createdAt')),
  assets('POST', '/new', ({ place, user, body }) =>
    addAsset(place, readAsset(body), optionalNumber(body, 'current_value', 'Current value') ?? 0, {
      by: user,
    }),
  ),
  assets('GET', '/:id', (call) => {
    const asset = assetOf(call);
    return { data: { asset, history: historyPage(call, asset.id) } };
  }),
  assets('PUT', '/:id', (call) =>
    changeAsset(call.place, assetOf(call), readAsset(call.body), { by: call.user }),
  ),
  assets('DELETE', '/:id', (call) => deleteAsset(call.place, assetOf(call))),
  assets('PATCH', '/:id/adjust', (call) =>
    adjustAsset(call.place, assetOf(call), readValueChange(call.body), { by: call.user }),
  ),
  assets('PATCH', '/:id/contribution-dates', (call) => {
    const last = optionalDay(call.body, 'last_contribution_date');
    const next = optionalDay(call.body, 'next_contribution_date');
    if (!last || !next) throw new Refusal(400, 'Both contribution dates are required');
    setContributionDates(assetOf(call), last, next);
  }),

  assets('GET', '/history', (call) => historyPage(call, call.query.get('assetId'))),
  assets('GET', '/history/:id', ({ place, params }) =>
    found(
      place.assetHistory.find((row) => row.id === params.id),
      'History entry',
    ),
  ),
  assets('GET', '/:id/contributions', (call) => contributionPage(call, assetOf(call).id)),
  assets('GET', '/contributions/history', (call) => contributionPage(call, call.query.get('assetId'))),

  assets('GET', '/auto-contribute', ({ place }) => ({
    data: [...place.assets.values()].filter((asset) => asset.is_auto_contribute),
  })),
  assets('GET', '/summary', ({ place }) => ({ data: totalsOf([...place.assets.values()]) })),
  assets('GET', '/summary/details', ({ place }) => ({
    data: ASSET_TYPES.map((asset_type) => ({
      asset_type,
      ...totalsOf([...place.assets.values()].filter((asset) => asset.asset_type === asset_type)),
    })),
  })),
];

const assetOf = ({ place, params }: Call<'id'>) => found(place.assets.get(params.id), 'Asset');

function historyPage({ place, query }: Call<never>, assetId: string | null) {
  const during = inPeriod(query);
  const rows = place.assetHistory.filter(
    (row) =>
      (!assetId || row.assetId === assetId) &&
      during(row.createdAt) &&
      asked(query, 'adjustment_type', row.adjustment_type) &&
      asked(query, 'asset_type', row.asset_type),
  );
  return newestFirst(rows, query, 'createdAt');
}

function contributionPage({ place, query }: Call<never>, assetId: string | null) {
  const during = inPeriod(query);
  const entries = place.assetContributions.filter(
    (entry) => (!assetId || entry.assetId === assetId) && during(entry.createdAt),
  );
  const { data, page, limit, total, totalPages } = newestFirst(entries, query, 'createdAt');
  return { success: true, data, pagination: { page, limit, total, totalPages } };
}

const totalsOf = (counted: Asset[]) => ({
  totalAssets: counted.length,
  totalInitialValue: sum(counted, (asset) => asset.initial_value),
  totalCurrentValue: sum(counted, (asset) => asset.current_value),
});
