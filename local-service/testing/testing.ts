import type { Facility } from '../features/facilities/records';
import type { Role, Tenant, User } from '../features/session/records';
import type { Fault } from '../http/faults';
import type { Method } from '../http/request';
import type { Deeds } from './deeds/deeds';
import type { TestAsset, TestExpense, TestLiability } from './deeds/finance';

/** A client for the additional test routes, over HTTP, for both Jest and Playwright. */

export interface TestBusinessOptions {
  name?: string;
  currency?: string;
  /** By default there is a branch. */
  branch?: boolean;
  branchName?: string;
  /** No records at all, not even facilities: a business on its first day. */
  empty?: boolean;
  /** Forty by default. With 5000, the same articles are repeated with many brands. */
  products?: number;
  /** Creates sales, services and supplies for this number of days until now; none by default. */
  daysOfTrade?: number;
  /** The number of users at the main location, if more than its six: "Staff 01" and so on. */
  users?: number;
  taxConfig?: Tenant['tax_config'];
}

/** Who makes a change without the app, and when: an ISO time, by default now. */
interface Doer {
  email: string;
  at?: string;
}

export type TestUser = User & { password: string };

export interface TestBusiness {
  tenantId: string;
  tenant: Tenant;
  branch?: Tenant;
  users: TestUser[];
  facilities: Facility[];
  branchFacilities: Facility[];
}

export function testing(serviceUrl: string) {
  async function ask<T>(method: string, path: string, body?: unknown): Promise<T> {
    const response = await fetch(`${serviceUrl}/_test${path}`, {
      method,
      headers: { 'Content-Type': 'application/json' },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    const answer = await response.json();
    if (!response.ok) throw new Error(`${method} ${path}: ${answer.message}`);
    return answer;
  }

  const deed =
    <Name extends keyof Deeds>(name: Name) =>
    (order: Doer & Parameters<Deeds[Name]>[1]) =>
      ask<ReturnType<Deeds[Name]>>('POST', `/deeds/${name}`, order);

  return {
    /** Signs in as a user, and returns a function for requests, to check what the app has really booked. */
    async as({ email, password }: Pick<TestUser, 'email' | 'password'>) {
      const send = async (method: Method, path: string, body?: unknown, token = '') => {
        const isForm = body instanceof FormData;
        const response = await fetch(`${serviceUrl}${path}`, {
          method,
          headers: {
            ...(isForm ? {} : { 'Content-Type': 'application/json' }),
            Authorization: `Bearer ${token}`,
          },
          body: isForm || body === undefined ? body : JSON.stringify(body),
        });
        return { status: response.status, body: await response.json() };
      };
      const login = await send('POST', '/api/tenantUsers/login', { email, password });
      if (login.status !== 200) throw new Error(login.body.message);
      return (method: Method, path: string, body?: unknown) =>
        send(method, path, body, login.body.accessToken);
    },

    /** A business for a single test. */
    createBusiness: (options: TestBusinessOptions = {}) => ask<TestBusiness>('POST', '/businesses', options),

    recordSale: deed('recordSale'),
    recordReturn: deed('recordReturn'),
    renderService: deed('renderService'),
    addNotification: deed('addNotification'),
    channels: deed('channels'),
    addCredit: deed('addCredit'),
    payDebt: deed('payDebt'),
    deposit: deed('deposit'),
    addAccount: deed('addAccount'),
    addCustomer: deed('addCustomer'),
    addService: deed('addService'),
    addProduct: deed('addProduct'),
    addCartons: deed('addCartons'),
    createTransfer: deed('createTransfer'),
    adjustStock: deed('adjustStock'),
    recordDamage: deed('recordDamage'),
    recordPromo: deed('recordPromo'),
    orderSupply: deed('orderSupply'),
    returnGoods: deed('returnGoods'),

    /** The accounts, both ledgers, and all records at a user's place. */
    records: (email: string) => deed('records')({ email }),

    /** Stock and money at a user's place, to compare before and after. */
    books: (email: string) => deed('books')({ email }),

    /** The last mail to an address, such as the link of a password reset. */
    lastMail: (email: string) =>
      ask<{ subject: string; link: string }>('GET', `/mails/${encodeURIComponent(email)}`),

    /** These three book records as a user, at that user's place, and return them. */
    recordExpenses: (email: string, rows: TestExpense[]) => deed('recordExpenses')({ email, rows }),
    addAssets: (email: string, rows: TestAsset[]) => deed('addAssets')({ email, rows }),
    addLiabilities: (email: string, rows: TestLiability[]) => deed('addLiabilities')({ email, rows }),

    /** Makes the due contributions at a user's place, now or at an ISO time. */
    runContributions: (email: string, at?: string) => deed('runContributions')({ email, at }),

    /** Ends a user's sessions, as if the token had expired. */
    endSessions: (email: string) => ask('POST', '/end-sessions', { email }),

    /** Makes requests fail. Returns a function to stop it. */
    async addFault(fault: Fault): Promise<() => Promise<void>> {
      const { id } = await ask<{ id: string }>('POST', '/faults', fault);
      return async () => {
        await ask('DELETE', `/faults/${id}`);
      };
    },
  };
}

/** The business's user with a role, at the main location or at the branch. */
export function userOf(business: TestBusiness, role: Role, where: 'main' | 'branch' = 'main'): TestUser {
  const user = business.users.find(
    (one) => one.tenantUserRole === role && (one.type === 'sub') === (where === 'branch'),
  );
  if (!user) throw new Error(`The business has no ${role} there`);
  return user;
}
