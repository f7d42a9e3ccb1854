export interface Supplier {
  id: string;
  businessName: string;
  fName: string;
  lName: string;
  email: string;
  phone: string;
  address: string;
  createdAt: string;
}
