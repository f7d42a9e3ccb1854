import { createBusiness } from '../business';
import type { World } from '../world';

/** The business with which the service starts. */
export function createDemo(world: World): void {
  createBusiness(world, {
    name: 'Corner Market',
    domain: 'demo.shop',
    currency: 'USD',
    branch: 'Riverside Branch',
  });
}
