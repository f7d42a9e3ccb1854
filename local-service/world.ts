import type { Account } from './features/accounts/records';
import type { StockAdjustment } from './features/adjustments/records';
import type { Asset, AssetAdjustment, AssetContribution } from './features/assets/records';
import type { ManualAdjustment } from './features/creditors/records';
import type { Customer } from './features/customers/records';
import type { DamageRecord, PromoRecord } from './features/damages/records';
import type { ExpenseEntry, ExpenseType } from './features/expenses/records';
import type { Facility, StockTransfer } from './features/facilities/records';
import type { Liability, LiabilityTransaction } from './features/liabilities/records';
import type { Channel, Notification } from './features/notifications/records';
import type { PriceChange, Product, Shelf } from './features/products/records';
import type { Sale, SalesReturn } from './features/sales/records';
import type { RenderedService, Service } from './features/services/records';
import type { Tenant, User } from './features/session/records';
import type { CreditNote, Supplier } from './features/suppliers/records';
import type { Supply, SupplyReturn } from './features/supplies/records';
import type { UserActivity } from './features/users/records';
import { Faults } from './http/faults';
import { Refusal } from './http/refusal';
import { newId } from './ids';
import { MoneyLedger, StockLedger } from './ledgers';

/** The main location of a business or one of its branches, each with its own records, stock and money. */
export interface Place {
  tenant: Tenant;
  /** The log of sign-ins and account changes. */
  activities: UserActivity[];
  expenseTypes: Map<string, ExpenseType>;
  expenses: Map<string, ExpenseEntry>;
  assets: Map<string, Asset>;
  assetHistory: AssetAdjustment[];
  assetContributions: AssetContribution[];
  liabilities: Map<string, Liability>;
  liabilityHistory: LiabilityTransaction[];
  facilities: Map<string, Facility>;
  transfers: Map<string, StockTransfer>;
  products: Map<string, Product>;
  /** Batch, expiry date and prices of a product in a facility, by `shelfKey`. */
  shelves: Map<string, Shelf>;
  priceChanges: PriceChange[];
  customers: Map<string, Customer>;
  suppliers: Map<string, Supplier>;
  accounts: Map<string, Account>;
  sales: Map<string, Sale>;
  salesReturns: Map<string, SalesReturn>;
  manualCredits: Map<string, ManualAdjustment>;
  services: Map<string, Service>;
  renderedServices: Map<string, RenderedService>;
  supplies: Map<string, Supply>;
  supplyReturns: Map<string, SupplyReturn>;
  creditNotes: Map<string, CreditNote>;
  adjustments: Map<string, StockAdjustment>;
  damages: Map<string, DamageRecord>;
  promos: Map<string, PromoRecord>;
  notifications: Map<string, Notification>;
  channels: Set<Channel>;
  stock: StockLedger;
  money: MoneyLedger;
}

export interface Business {
  id: string;
  main: Place;
  branches: Map<string, Place>;
}

export interface Mail {
  to: string;
  subject: string;
  /** The URL in the mail, without the host. */
  link: string;
  sentAt: string;
}

/** A response that isn't JSON. */
export class Content {
  constructor(
    readonly type: string,
    readonly data: Buffer,
  ) {}
}

/** All data of the service, in memory only. */
export interface World {
  businesses: Map<string, Business>;
  users: Map<string, User>;
  /** By user id. In plain text, since they are only for development. */
  passwords: Map<string, string>;
  sessions: Map<string, { userId: string; expiresAt: number }>;
  passwordResets: Map<string, { userId: string; expiresAt: number }>;
  /** User ids, by the token of their verification link. */
  verifications: Map<string, string>;
  /** All mails, newest last. */
  mails: Mail[];
  /** Called for each mail. */
  onMail?(mail: Mail): void;
  /** By URL. */
  pictures: Map<string, Content>;
  /** By user id. */
  notificationSettings: Map<string, object>;
  /** The user who last registered each token. Nothing is ever pushed. */
  pushTokens: Map<string, string>;
  faults: Faults;
}

export function createWorld(onMail?: World['onMail']): World {
  return {
    onMail,
    businesses: new Map(),
    users: new Map(),
    passwords: new Map(),
    sessions: new Map(),
    passwordResets: new Map(),
    verifications: new Map(),
    mails: [],
    pictures: new Map(),
    notificationSettings: new Map(),
    pushTokens: new Map(),
    faults: new Faults(),
  };
}

/** A main location or branch without records, except for the two accounts that always exist. */
export function createPlace(tenant: Tenant): Place {
  const place: Place = {
    tenant,
    activities: [],
    expenseTypes: new Map(),
    expenses: new Map(),
    assets: new Map(),
    assetHistory: [],
    assetContributions: [],
    liabilities: new Map(),
    liabilityHistory: [],
    facilities: new Map(),
    transfers: new Map(),
    products: new Map(),
    shelves: new Map(),
    priceChanges: [],
    customers: new Map(),
    suppliers: new Map(),
    accounts: new Map(),
    sales: new Map(),
    salesReturns: new Map(),
    manualCredits: new Map(),
    services: new Map(),
    renderedServices: new Map(),
    supplies: new Map(),
    supplyReturns: new Map(),
    creditNotes: new Map(),
    adjustments: new Map(),
    damages: new Map(),
    promos: new Map(),
    notifications: new Map(),
    channels: new Set(),
    stock: new StockLedger(),
    money: new MoneyLedger(),
  };
  const own = { accountNumber: '', description: '' };
  add(place.accounts, { kind: 'cash', name: 'Cash', ...own });
  add(place.accounts, { kind: 'debt', name: 'Customer credit', ...own });
  return place;
}

export const shelfKey = (productId: string, facilityId: string) => `${productId} ${facilityId}`;

/** Adds an id to a record, and saves it. */
export function add<T extends { id: string }>(records: Map<string, T>, record: Omit<T, 'id'>): T {
  const kept = { id: newId(), ...record } as T;
  records.set(kept.id, kept);
  return kept;
}

/** The fields with a record's business and branch. */
export const ownerOf = ({ tenant }: Place) => ({ tenantId: tenant.id, subLocationId: tenant.subLocationId });

export const placesOf = ({ main, branches }: Business): Place[] => [main, ...branches.values()];

/** A user's place: a branch, or the main location of the business. */
export function placeOf(world: World, user: User): Place {
  const business = world.businesses.get(user.tenantId);
  const place = user.subLocationId ? business?.branches.get(user.subLocationId) : business?.main;
  if (!place)
    throw new Refusal(404, user.subLocationId ? 'Sub-location tenant not found' : 'Tenant not found');
  return place;
}

export function sendMail(world: World, letter: Omit<Mail, 'sentAt'>): void {
  const mail = { ...letter, sentAt: new Date().toISOString() };
  world.mails.push(mail);
  world.onMail?.(mail);
}

export function userByEmail(world: World, email: string): User | undefined {
  const wanted = email.trim().toLowerCase();
  for (const user of world.users.values()) if (user.email.toLowerCase() === wanted) return user;
  return undefined;
}
