import { found, oneOf, Refusal, requiredText } from '../../http/refusal';
import { at, type Call, LEADERS, route } from '../../http/router';
import { listGoods, readGoods, readLines, submission } from '../inventory/goods';
import { resupplyReturn, returnGoods } from './returns';

export const supplyReturnRoutes = [
  route('GET', at('/returns'), ({ place, query }) => listGoods(place.supplyReturns.values(), query)),

  route('GET', at('/returns/:returnId'), (call) => ({ success: true, data: returnAsked(call) })),

  route(
    'POST',
    at('/returns/create'),
    (call) => {
      const { place, body } = call;
      const entered = {
        ...readGoods(body),
        supplierId: requiredText(body, 'supplierId', 'Supplier'),
        facilityId: requiredText(body, 'facilityId', 'Facility'),
        returnList: readLines(body, 'returnList'),
        paymentType: oneOf(body, 'paymentType', ['credit', 'none'], 'Payment type'),
      };
      const { supplyReturn, creditNote } = returnGoods(place, entered, submission(call));
      return {
        id: supplyReturn.id,
        message: 'Return created successfully',
        creditNoteCreated: creditNote !== undefined,
      };
    },
    LEADERS,
  ),

  route(
    'PUT',
    at('/returns/:returnId/status'),
    (call) => {
      const { place, body, user } = call;
      const returned = returnAsked(call);
      if (body.status !== 'resupplied') throw new Refusal(400, 'A return can only be marked as resupplied');
      const facilityId = requiredText(Object(body.returnItem), 'facilityId', 'Facility');
      resupplyReturn(place, returned, facilityId, { by: user });
      return { message: 'Return marked as resupplied', resupplyCreated: true };
    },
    LEADERS,
  ),
];

function returnAsked({ place, params }: Call<'returnId'>) {
  return found(place.supplyReturns.get(params.returnId), 'Return');
}
