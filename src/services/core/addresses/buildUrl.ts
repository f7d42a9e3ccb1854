import type { Identifier } from '@/domain/identifier';
import { API_CONFIG } from './endpoints';

/** The URL of a path. Names after a colon, as in "/sales/:saleId", are replaced by their values. */
export function buildUrl(path: string, values: Record<string, Identifier> = {}): string {
  const filled = path.replace(/:(\w+)/g, (whole, name) =>
    Object.hasOwn(values, name) ? encodeURIComponent(String(values[name])) : whole,
  );
  return API_CONFIG.BASE_URL + filled;
}
