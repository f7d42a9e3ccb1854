import { found } from '../../http/refusal';
import { type Act, signed } from '../../ledgers';
import { add, type Place } from '../../world';
import type { Supplier } from './records';

export type SupplierInput = Omit<Supplier, 'id' | 'createdAt'>;

export const supplierOf = (place: Place, id: string) => found(place.suppliers.get(id), 'Supplier');

export const addSupplier = (place: Place, input: SupplierInput, act: Act): Supplier =>
  add(place.suppliers, { ...input, createdAt: signed(act).at });
