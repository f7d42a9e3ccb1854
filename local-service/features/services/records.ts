/*
 * Shapes of the service catalogue and of the services rendered to customers, which are payments
 * with their own copy of each service's name, price and duration.
 */
import type { Payment } from '../accounts/records';

export interface Service {
  id: string;
  name: string;
  description: string;
  price: number;
  /** In minutes. */
  duration: number;
  categories: string[];
  isActive: boolean;
  createdAt: string;
}

export interface RenderedService extends Payment {
  servicesList: {
    id: string;
    name: string;
    price: number;
    duration: number;
    quantity: number;
    amount: number;
  }[];
  serviceTaxAmount: number;
  tax_config: null;
}
