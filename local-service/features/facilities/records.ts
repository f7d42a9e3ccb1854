export interface Facility {
  id: string;
  name: string;
  type: string;
  address: string;
  isActive: boolean;
}
