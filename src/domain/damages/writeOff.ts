import { keepReceived } from '@/domain/received';
import { safeNumber, sumOf } from '@/utils/values/numbers';
import { type OrOther, readList, readRecord, readText } from '@/utils/values/records';

export type WriteOffKind = 'damage' | 'promo';

/** Every status other than "damaged" counts as re-supplied. */
export type DamageStatus = 'damaged' | 'resupplied';

/** One line of a damage or a promotion: in base units, and at the selling price. */
export interface DamagePromoItem {
  product: { id: string; name: string; quantity: number; sellingPrice: number; amountSP: number };
}

/** The fields of both kinds. Missing texts are empty. */
interface WriteOffRecord {
  id: string;
  facilityId: string;
  description: string;
  /** At selling prices. */
  totalAmount: number;
  fName: string;
  lName: string;
  timeStamp: string;
  /** The supplier's business name. */
  suppliedBy: string;
}

/** Goods written off as damaged or expired and charged to a supplier, who may replace them. */
export interface DamageRecord extends WriteOffRecord {
  damageList: DamagePromoItem[];
  status: OrOther<DamageStatus>;
}

/** Goods given away. */
export interface PromoRecord extends WriteOffRecord {
  promoList: DamagePromoItem[];
  status: 'promo';
}

export type WriteOff = DamageRecord | PromoRecord;

export function readDamage(value: unknown): DamageRecord {
  const record = readRecord(value);
  return keepReceived(value, {
    ...readWriteOff(record),
    damageList: readItems(record.damageList),
    status: readText(record.status),
  });
}

export function readPromo(value: unknown): PromoRecord {
  const record = readRecord(value);
  return { ...readWriteOff(record), promoList: readItems(record.promoList), status: 'promo' };
}

function readWriteOff(record: Record<string, unknown>): WriteOffRecord {
  return {
    id: readText(record.id),
    facilityId: readText(record.facilityId),
    description: readText(record.description),
    totalAmount: safeNumber(record.totalAmount),
    fName: readText(record.fName),
    lName: readText(record.lName),
    timeStamp: readText(record.timeStamp),
    suppliedBy: readText(record.suppliedBy),
  };
}

function readItems(value: unknown): DamagePromoItem[] {
  return readList(value).map((item) => {
    const product = readRecord(readRecord(item).product);
    return {
      product: {
        id: readText(product.id),
        name: readText(product.name),
        quantity: safeNumber(product.quantity),
        sellingPrice: safeNumber(product.sellingPrice),
        amountSP: safeNumber(product.amountSP),
      },
    };
  });
}

export function isPromo(record: WriteOff): record is PromoRecord {
  return record.status === 'promo' && 'promoList' in record;
}

export function productsOf(record: WriteOff): DamagePromoItem['product'][] {
  return (isPromo(record) ? record.promoList : record.damageList).map(({ product }) => product);
}

/** The total quantity of all products, in base units. */
export function totalQuantity(...records: WriteOff[]): number {
  return sumOf(records.flatMap(productsOf), ({ quantity }) => quantity);
}

export function awaitsResupply({ status }: WriteOff): boolean {
  return status === 'damaged';
}
