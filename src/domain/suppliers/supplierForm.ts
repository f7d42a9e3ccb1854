import type { Supplier, SupplierContact } from './supplier';

/** Less strict than the rule for signing in: the field may have two addresses, or a note beside one. */
const HOLDS_ADDRESS = /\S@\S+\.\S/;

/** The form's values for a supplier; empty for a new one. */
export function supplierContact(supplier?: Supplier | null): SupplierContact {
  const { businessName = '', fName = '', lName = '', email = '', phone = '', address = '' } = supplier ?? {};
  return { businessName, fName, lName, email, phone, address };
}

export function validateSupplier(values: SupplierContact): Partial<SupplierContact> {
  const required = (name: keyof SupplierContact, label: string) =>
    values[name].trim() ? undefined : `${label} is required`;
  return {
    businessName: required('businessName', 'Business name'),
    fName: required('fName', 'First name'),
    lName: required('lName', 'Last name'),
    email: required('email', 'Email') ?? (HOLDS_ADDRESS.test(values.email) ? undefined : 'Email is invalid'),
    phone: required('phone', 'Phone number'),
    address: required('address', 'Address'),
  };
}
