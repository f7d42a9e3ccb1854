/*
 * Looks up and adds catalogue services, and records those rendered to a customer. Rendering copies
 * the catalogue data into lines, draws up a payment over their sum, books it unless it awaits
 * confirmation, and then stores the record and notifies. Unknown services and a missing account
 * are refused before the payment is drawn up.
 */
import { found, Refusal } from '../../http/refusal';
import { type Act, signed, sum } from '../../ledgers';
import { add, type Place } from '../../world';
import { bookPayment, drawUpPayment, type PaymentInput } from '../accounts/payments';
import { notify } from '../notifications/notify';
import type { RenderedService, Service } from './records';

export type ServiceInput = Omit<Service, 'id' | 'createdAt'>;

export const serviceOf = (place: Place, id: string) => found(place.services.get(id), 'Service');

export const addService = (place: Place, input: ServiceInput, act: Act): Service =>
  add(place.services, { ...input, createdAt: signed(act).at });

interface RenderInput extends PaymentInput {
  /** By default the catalogue's price. */
  lines: { id: string; price?: number }[];
}

/** Records services for a customer. Bank and card payments aren't booked until they are confirmed. */
export function renderService(place: Place, input: RenderInput, act: Act): RenderedService {
  const servicesList = input.lines.map((line) => {
    // The values are copied into the line, so later changes to the catalogue don't alter what was
    // recorded.
    const { id, name, duration, ...service } = serviceOf(place, line.id);
    // A price of 0 that was sent is kept; only a missing one falls back to the catalogue.
    const price = line.price ?? service.price;
    return { id, name, price, duration, quantity: 1, amount: price };
  });
  const pending = input.paymentType === 'bank deposit' || input.paymentType === 'pos deposit';
  // The account is demanded now, although nothing is booked to it yet.
  if (pending && !input.accountId) throw new Refusal(400, 'Please choose an account');
  const subtotal = sum(servicesList, (line) => line.amount);
  const payment = drawUpPayment(place, { ...input, pending }, subtotal, act);
  // The fields after the spread override the payment's. A paid total of 50 gives an amount of 50;
  // while it is pending, both the amount and the outstanding amount are 0.
  const rendered: RenderedService = {
    ...payment,
    ...(payment.customerId ? {} : { customerId: null, customerFName: 'Walk-in Customer', customerLName: '' }),
    amount: payment.status === 'paid' ? payment.totalAmount : 0,
    outstandingAmount: pending ? 0 : payment.outstandingAmount,
    servicesList,
    serviceTaxAmount: input.tax,
    tax_config: null,
  };
  if (!pending) bookPayment(place, rendered, act);
  place.renderedServices.set(rendered.id, rendered);
  notify(place, 'service', rendered, rendered.totalAmount, act);
  return rendered;
}
