import { keepReceived } from '@/domain/received';
import { readRecord, readText } from '@/utils/values/records';

/** A supplier of the business. Missing texts are empty. */
export interface Supplier {
  id: string;
  businessName: string;
  /** The name of the contact person. */
  fName: string;
  lName: string;
  email: string;
  phone: string;
  /** May have several lines. */
  address: string;
  tenantId: string;
  /** The supplier's branch; undefined for the main location. */
  subLocationId?: string;
}

/** The fields that the supplier form sets. */
export type SupplierContact = Pick<
  Supplier,
  'businessName' | 'fName' | 'lName' | 'email' | 'phone' | 'address'
>;

/** A supplier before the service has given it an id. */
export type NewSupplier = Omit<Supplier, 'id'>;

/** Parses a supplier from the service. Tolerates missing fields and numbers sent as text. */
export function readSupplier(value: unknown): Supplier {
  const record = readRecord(value);
  return keepReceived(value, {
    id: readText(record.id),
    businessName: readText(record.businessName),
    fName: readText(record.fName),
    lName: readText(record.lName),
    email: readText(record.email),
    phone: readText(record.phone),
    address: readText(record.address),
    tenantId: readText(record.tenantId),
    subLocationId: readText(record.subLocationId) || undefined,
  });
}
