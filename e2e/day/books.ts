export const SHOP = 'Corner Shop';
export const STORE = 'Back Store';
export const BANK = { name: 'Harbour Bank', number: '20417' };
export const SUPPLIER = 'Hill Farms';
export const PRODUCT = { name: 'Honey', cost: 4.27, price: 10.43 };
export const SERVICE = { name: 'Gift Wrapping', price: 24.99 };
export const CUSTOMER = { first: 'Nora', last: 'Quist', name: 'Nora Quist', limit: 500 };
export const EXPENSE_TYPE = 'Electricity';

const TAX_RATE = 0.075;

export const withTax = (amount: number) => Math.round(amount * (1 + TAX_RATE) * 100) / 100;

export const money = (amount: number) =>
  amount.toLocaleString('en-US', { style: 'currency', currency: 'NGN' });

/** A shopkeeper's own notes. Nothing here comes from the app or the service. */
export class Books {
  stock = { [SHOP]: 0, [STORE]: 0 };
  /** All stock changes, oldest first. */
  movements: number[] = [];
  cash = 0;
  bank = 0;
  owedByCustomer = 0;
  owedToSupplier = 0;
  loan = 0;
  expenses = 0;
  ordered = 0;
  transfer?: 'Pending' | 'Completed';
  /** The amounts of all sales, returns and write-offs. */
  bills: Record<'sales' | 'returns' | 'damages', number[]> = { sales: [], returns: [], damages: [] };
  soldOnCredit = 0;
  /** Totals including tax. Returns are separate records: they reduce the cash, but not these figures. */
  sales = { count: 0, pieces: 0, amount: 0 };
  services = { count: 0, amount: 0 };

  get pieces() {
    return this.stock[SHOP] + this.stock[STORE];
  }

  get takings() {
    return this.sales.amount + this.services.amount;
  }

  move(facility: keyof Books['stock'], pieces: number) {
    this.stock[facility] += pieces;
    this.movements.push(pieces);
  }

  sell(pieces: number, into: 'cash' | 'owedByCustomer') {
    const amount = withTax(pieces * PRODUCT.price);
    this.move(SHOP, -pieces);
    this[into] += amount;
    if (into === 'owedByCustomer') this.soldOnCredit += amount;
    this.bills.sales.push(amount);
    this.sales.count += 1;
    this.sales.pieces += pieces;
    this.sales.amount += amount;
  }
}
