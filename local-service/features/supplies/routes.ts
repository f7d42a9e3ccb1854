import { type Body, optionalText, Refusal, requiredNumber, requiredText } from '../../http/refusal';
import { at, atPlural, type Call, LEADERS, route } from '../../http/router';
import { listGoods, readGoods, readLines, readRecords, submission } from '../inventory/goods';
import { cancelEligibility, cancelSupply, sendSupplyBack } from './cancellations';
import { deliveredItems, receiveSupply } from './deliveries';
import { creditSupply, orderSupply, paySupply, supplyOf } from './orders';

export const supplyRoutes = [
  route('GET', at('/get-supplies'), ({ place, query }) =>
    listGoods(place.supplies.values(), query, (supply) => [
      supply.facilityId,
      ...deliveredItems(supply).map((item) => item.facilityId),
    ]),
  ),

  route('GET', at('/supplies/:supplyId'), (call) => ({ success: true, data: supplyAsked(call) })),

  route(
    'POST',
    [
      '/api/tenants/:tenantId/create/supply',
      '/api/tenants/:tenantId/sub-location/:subLocationId/create-supply',
    ],
    (call) => {
      const { place, body } = call;
      const order = {
        ...readGoods(body),
        ...readPayment(body),
        supplierId: requiredText(body, 'supplierId', 'Supplier'),
        orderList: readLines(body, 'orderList'),
        creditNotes: readRecords(body, 'creditNotes').map((note) => ({
          creditNoteId: requiredText(note, 'creditNoteId'),
          appliedAmount: requiredNumber(note, 'appliedAmount'),
        })),
      };
      return { id: orderSupply(place, order, submission(call)).id, message: 'Supply created successfully' };
    },
    LEADERS,
  ),

  route(
    'POST',
    at('/supplies/:supplyId/partial-delivery'),
    (call) => {
      const supply = supplyAsked(call);
      const items = readRecords(call.body, 'deliveredItems').map((item) => ({
        productId: requiredText(item, 'productId', 'Product'),
        facilityId: requiredText(item, 'facilityId', 'Facility'),
        quantity: requiredNumber(item, 'quantity', 'Quantity'),
      }));
      receiveSupply(call.place, supply, items, { by: call.user });
      return { success: true, message: 'Delivery recorded' };
    },
    LEADERS,
  ),

  route(
    'PUT',
    at('/supplies/:supplyId/status'),
    (call) => {
      const supply = supplyAsked(call);
      // All other statuses result from deliveries and cancellations.
      if (call.body.status !== 'returned') throw new Refusal(400, 'A supply can only be marked as returned');
      sendSupplyBack(call.place, supply, { by: call.user });
    },
    LEADERS,
  ),

  route('PUT', at('/supplies/:supplyId/payment-type'), (call) =>
    paySupply(call.place, supplyAsked(call), readPayment(call.body), { by: call.user }),
  ),

  route(
    'POST',
    atPlural('/credit-notes/:creditNoteId/apply'),
    ({ place, params, body, user }) => {
      const supply = supplyOf(place, requiredText(body, 'supplyId', 'Supply'));
      const applied = { creditNoteId: params.creditNoteId, appliedAmount: requiredNumber(body, 'amount') };
      creditSupply(place, supply, applied, { by: user });
    },
    LEADERS,
  ),

  route('GET', at('/supplies/:supplyId/cancel-check'), (call) => ({
    success: true,
    data: cancelEligibility(supplyAsked(call)),
  })),

  route(
    'PUT',
    at('/supplies/:supplyId/cancel'),
    (call) => {
      const { place, body, user } = call;
      const cancellation = {
        cancelReason: requiredText(body, 'cancelReason', 'A reason'),
        createCreditNote: body.createCreditNote === true,
        refundToAccount: body.refundToAccount === true,
      };
      const note = cancelSupply(place, supplyAsked(call), cancellation, { by: user });
      return { success: true, message: 'Supply cancelled successfully', creditNoteId: note?.id };
    },
    LEADERS,
  ),
];

function supplyAsked({ place, params }: Call<'supplyId'>) {
  return supplyOf(place, params.supplyId);
}

function readPayment(body: Body) {
  return {
    paymentType: requiredText(body, 'paymentType', 'Payment type'),
    accountNumber: optionalText(body, 'accountNumber'),
  };
}
