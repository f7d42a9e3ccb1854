import { parseTypedWhole, typedAmount } from '@/utils/values/numbers';
import type { Service, ServiceInput } from './service';

export function serviceFormValues(service?: Service) {
  return {
    name: service?.name ?? '',
    description: service?.description ?? '',
    price: String(service?.price || ''),
    duration: String(service?.duration || ''),
    categories: service?.categories.join(', ') ?? '',
    isActive: service?.isActive ?? true,
  };
}

type ServiceFormValues = ReturnType<typeof serviceFormValues>;

/** A number that can't be read is 0, which `serviceFormErrors` refuses. */
export function serviceInput(values: ServiceFormValues): ServiceInput {
  return {
    name: values.name.trim(),
    description: values.description.trim(),
    price: typedAmount(values.price),
    duration: parseTypedWhole(values.duration) ?? 0,
    categories: values.categories
      .split(',')
      .map((category) => category.trim())
      .filter(Boolean),
    isActive: values.isActive,
  };
}

export function serviceFormErrors(values: ServiceFormValues) {
  const { name, price, duration } = serviceInput(values);
  return {
    name: name ? undefined : 'Service name is required',
    price: price > 0 ? undefined : 'Valid price is required',
    duration: duration > 0 ? undefined : 'Valid duration is required',
  };
}
