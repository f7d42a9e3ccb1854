import { found } from '../../http/refusal';
import type { Place } from '../../world';
import { type PaymentOrder, takePayment } from '../accounts/payments';
import type { User } from '../session/records';
import type { RenderedService } from './records';

/** Records a service of the catalogue as done for a customer. */
export function renderService(
  place: Place,
  seller: User,
  { serviceId, ...order }: PaymentOrder & { serviceId: string },
): RenderedService {
  const service = found(place.services.get(serviceId), 'Service');
  const { id, name, price, duration } = service;
  const rendered: RenderedService = {
    ...takePayment(place, seller, price, order, name),
    servicesList: [{ id, name, price, duration, quantity: 1, amount: price }],
    serviceTaxAmount: 0,
    tax_config: null,
  };
  place.renderedServices.set(rendered.id, rendered);
  return rendered;
}
