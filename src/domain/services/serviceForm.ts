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

/**
 * Invalid numbers become 0, which `serviceFormErrors` rejects.
 *
 * @param known the existing categories, so that names with a comma aren't split
 */
export function serviceInput(values: ServiceFormValues, known: readonly string[] = []): ServiceInput {
  return {
    name: values.name.trim(),
    description: values.description.trim(),
    price: typedAmount(values.price),
    duration: parseTypedWhole(values.duration) ?? 0,
    categories: splitCategories(values.categories, known),
    isActive: values.isActive,
  };
}

function splitCategories(typed: string, known: readonly string[]): string[] {
  const text = known.reduce(
    (rest, name) => rest.replace(name, () => name.replaceAll(',', INNER_COMMA)),
    typed,
  );
  return text
    .split(',')
    .map((category) => category.replaceAll(INNER_COMMA, ',').trim())
    .filter(Boolean);
}

/** Temporarily replaces a comma within a category's name. Users can't type it. */
const INNER_COMMA = '\u0000';

export function serviceFormErrors(values: ServiceFormValues) {
  const { name, price, duration } = serviceInput(values);
  return {
    name: name ? undefined : 'Service name is required',
    price: price > 0 ? undefined : 'Valid price is required',
    duration: duration > 0 ? undefined : 'Valid duration is required',
  };
}
