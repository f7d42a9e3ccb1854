export interface Customer {
  id: string;
  fName: string;
  lName: string;
  phone: string;
  address: string;
  credit_limit: number;
  createdAt: string;
}
