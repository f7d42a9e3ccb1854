import { found, Refusal, requiredText } from '../../http/refusal';
import { at, type Call, route } from '../../http/router';
import { listGoods, readGoods, readLines, submission } from '../inventory/goods';
import { recordDamage, recordPromo, resupplyDamage } from './writeOffs';

export const damageRoutes = [
  route('POST', at('/damage'), (call) => {
    const { place, body } = call;
    const entered = {
      ...readWriteOff(call),
      supplierId: requiredText(body, 'supplierId', 'Supplier'),
      damageList: readLines(body, 'damageList'),
    };
    return recordDamage(place, entered, submission(call));
  }),
  route(
    'GET',
    ['/api/tenants/:tenantId/all/damages', '/api/tenants/:tenantId/sub-location/:subLocationId/damages'],
    ({ place, query }) => listGoods(place.damages.values(), query),
  ),
  route('GET', at('/damages/:id'), damageOf),
  route('PUT', at('/damages/:id/status'), (call) => {
    const damage = damageOf(call);
    if (call.body.status !== 'resupplied')
      throw new Refusal(400, 'A damage can only be marked as resupplied');
    resupplyDamage(call.place, damage, { by: call.user });
    return damage;
  }),

  route('POST', at('/promo'), (call) => {
    const entered = { ...readWriteOff(call), promoList: readLines(call.body, 'promoList') };
    return recordPromo(call.place, entered, submission(call));
  }),
  route('GET', at('/promos'), ({ place, query }) => listGoods(place.promos.values(), query)),
  route('GET', at('/promos/:id'), ({ place, params }) => found(place.promos.get(params.id), 'Promotion')),
];

function damageOf({ place, params }: Call<'id'>) {
  return found(place.damages.get(params.id), 'Damage');
}

function readWriteOff({ body }: Pick<Call, 'body'>) {
  return { ...readGoods(body), facilityId: requiredText(body, 'facilityId', 'Facility') };
}
