import { asked, askedRange, inPeriod, listPage } from '../../http/lists';
import { type Body, optionalTime, Refusal, requiredNumber } from '../../http/refusal';
import type { Call } from '../../http/router';
import { type Act, signed } from '../../ledgers';
import { ownerOf, type Place } from '../../world';
import type { StockMove } from './stock';

/** One line of a record about goods. Other fields sent by the app are kept. */
export interface GoodsLine {
  /** The quantity is in base units, the prices are per base unit. */
  product: { id: string; name: string; quantity: number; costPrice: number; sellingPrice: number };
}

/** The fields that adjustments, damages, promotions, supplies and supply returns share. */
export interface GoodsRecord {
  id: string;
  tenantId: string;
  subLocationId?: string;
  /** The member of staff who recorded it. */
  fName: string;
  lName: string;
  timeStamp: string;
  status: string;
  description?: string;
  totalAmount: number;
  amount: number;
  facilityId?: string;
  supplierId?: string;
  /** The supplier's business name. */
  suppliedBy?: string;
  paymentType?: string;
}

/** A record without the fields that the service adds. */
export type Entered<Kept extends GoodsRecord> = Omit<
  Kept,
  'id' | 'status' | 'suppliedBy' | keyof ReturnType<typeof headingOf>
>;

/** Where, by whom and when a record was created. */
export function headingOf(place: Place, act: Act) {
  const { by, at } = signed(act);
  return { ...ownerOf(place), ...by, timeStamp: at };
}

export const movesOf = (lines: readonly GoodsLine[], facilityId: string): StockMove[] =>
  lines.map(({ product }) => ({ productId: product.id, facilityId, quantity: product.quantity }));

/** New records are booked with the time at which they were submitted. */
export function submission({ user, body }: Pick<Call, 'user' | 'body'>): Act {
  return { by: user, at: optionalTime(body, 'timeStamp') };
}

/** A new record as it was sent, including fields that only the app uses. */
export function readGoods({ id: _, ...body }: Body) {
  return {
    ...body,
    totalAmount: requiredNumber(body, 'totalAmount'),
    amount: requiredNumber(body, 'amount'),
  };
}

/** A list of records in the body. Rejects anything else. */
export function readRecords(body: Body, field: string): Body[] {
  const list = body[field] ?? [];
  if (Array.isArray(list) && list.every((one) => typeof one === 'object' && one !== null)) return list;
  throw new Refusal(400, `${field} must be a list of records`);
}

export function readLines(body: Body, field: string): GoodsLine[] {
  const lines = readRecords(body, field) as Partial<GoodsLine>[];
  if (lines.length === 0) throw new Refusal(400, 'At least one product is required');
  return lines.map(({ product, ...line }) => {
    if (product && [product.quantity, product.costPrice, product.sellingPrice].every(Number.isFinite)) {
      return { ...line, product };
    }
    throw new Refusal(400, 'Every line needs a product with its quantity and prices');
  });
}

/** Rejects the first line with an invalid quantity, by its product's name. */
export function checkQuantities(lines: readonly GoodsLine[], allowed: (quantity: number) => boolean): void {
  const wrong = lines.find(({ product }) => !allowed(product.quantity))?.product;
  if (wrong) throw new Refusal(400, `The quantity of ${wrong.name} cannot be ${wrong.quantity}`);
}

/** A page of the records that match the query, by default newest first. */
export function listGoods<Row extends GoodsRecord>(
  records: Iterable<Row>,
  query: URLSearchParams,
  facilitiesOf: (record: Row) => (string | undefined)[] = (record) => [record.facilityId],
) {
  const during = inPeriod(query);
  const inRange = askedRange(query, 'minAmount', 'maxAmount');
  const matches = [...records].filter(
    (record) =>
      during(record.timeStamp) &&
      inRange(record.totalAmount) &&
      (['status', 'paymentType', 'supplierId', 'suppliedBy'] as const).every((field) =>
        asked(query, field, record[field]),
      ) &&
      facilitiesOf(record).some((id) => asked(query, 'facilityId', id)),
  );
  // Reversed, so that the later one of two records with the same time comes first.
  return listPage(matches.reverse(), {
    query,
    search: (record) => [record.id, record.suppliedBy, record.description],
    sortBy: 'timeStamp',
    sortOrder: 'desc',
    show: (record) => record,
  });
}
