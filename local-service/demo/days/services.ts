import { confirmPayment } from '../../features/accounts/payments';
import { addService } from '../../features/services/services';
import { render } from '../counter';
import type { Day } from '../day';

const WAYS = ['cash deposit', 'pos deposit', 'debt deposit', 'bank deposit'] as const;

export function servicesDay({ place, ago, first, chance, staff, at }: Day): void {
  const act = (now: Date) => ({ by: staff(ago % 2 ? 'attendant' : 'admin'), at: now });
  if (first) {
    const description = 'Paused until the printer is repaired';
    const paused = { name: 'Passport Photos', description, price: 8, duration: 10, categories: ['Counter'] };
    at(0, (now) => addService(place, { ...paused, isActive: false }, act(now)));
  }
  at(0.05, (now) => {
    for (const record of place.renderedServices.values()) {
      if (record.status === 'pending payment') confirmPayment(place, record, act(now));
    }
  });

  const offered = [...place.services.values()].filter((service) => service.isActive);
  const withoutLimit = [...place.customers.values()].filter((customer) => customer.credit_limit === 0);
  for (const paymentType of ago === 0 ? WAYS : [WAYS[0], chance.pick(WAYS)]) {
    const order = {
      paymentType,
      serviceIds: [chance.pick(offered).id],
      customerId: paymentType === 'cash deposit' ? undefined : chance.pick(withoutLimit).id,
      taxed: chance.next() < 0.5,
    };
    at(0.1 + chance.next() * 0.9, (now) => render(place, order, act(now)));
  }
}
