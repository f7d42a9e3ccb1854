import { createBusiness, PASSWORD, usersOf } from '../business';
import { fillBusiness } from '../demo/demo';
import { fillStaff } from '../demo/staff';
import { endSessions } from '../features/session/passwords';
import type { Fault } from '../http/faults';
import { found, optionalTime, requiredText } from '../http/refusal';
import { openRoute } from '../http/router';
import { type Place, placeOf, userByEmail } from '../world';
import { DEEDS } from './deeds/deeds';
import type { TestBusiness, TestBusinessOptions } from './testing';

let businessCount = 0;

/** Additional routes for tests. */
export const testRoutes = [
  openRoute('POST', '/_test/businesses', ({ world, body }): TestBusiness => {
    businessCount += 1;
    const options = body as TestBusinessOptions;
    const business = createBusiness(world, {
      name: options.name ?? `Test Shop ${businessCount}`,
      domain: `shop${businessCount}.test`,
      currency: options.currency ?? 'USD',
      taxConfig: options.taxConfig,
      branch: options.branch === false ? undefined : (options.branchName ?? `Test Branch ${businessCount}`),
    });
    if (!options.empty) fillBusiness(world, business, options);
    if (options.users) fillStaff(world, business.main, options.users);
    const [branch] = business.branches.values();
    return {
      tenantId: business.id,
      tenant: business.main.tenant,
      branch: branch?.tenant,
      users: usersOf(world, business).map((user) => ({ ...user, password: PASSWORD })),
      facilities: facilitiesOf(business.main),
      branchFacilities: branch ? facilitiesOf(branch) : [],
    };
  }),

  ...Object.entries(DEEDS).map(([name, deed]) =>
    openRoute('POST', `/_test/deeds/${name}`, ({ world, body }) => {
      const { email: _email, at: _at, ...order } = body;
      const by = found(userByEmail(world, requiredText(body, 'email')), 'User');
      return deed(placeOf(world, by), order as never, { by, at: optionalTime(body, 'at') });
    }),
  ),

  openRoute('GET', '/_test/mails/:email', ({ world, params }) =>
    found(
      world.mails.findLast((mail) => mail.to === params.email),
      'Mail',
    ),
  ),

  openRoute('POST', '/_test/end-sessions', ({ world, body }) => {
    endSessions(world, found(userByEmail(world, requiredText(body, 'email')), 'User'));
  }),

  openRoute('POST', '/_test/faults', ({ world, body }) => ({
    id: world.faults.add(body as unknown as Fault),
  })),
  openRoute('DELETE', '/_test/faults/:id', ({ world, params }) => world.faults.remove(params.id)),
];

const facilitiesOf = (place: Place) => [...place.facilities.values()];
