import type { AccountSummary } from '@/domain/accounts/account';
import type { PaymentType } from '@/domain/accounts/paymentType';
import type { Author } from '@/domain/session/author';
import { isTaxed } from '@/domain/shared/checkout';
import { fullNameOf } from '@/domain/shared/people';
import { exact, typedAmount } from '@/utils/values/numbers';
import { textOver } from '@/utils/values/ownText';
import type { NewSale, NewSalesReturn } from '../newSale';
import { readSale, type Sale } from '../sale';
import type { SaleEntries, SaleSetting } from './saleEntries';
import { amountText, getUnitMode } from './saleLine';
import { accountOf, CREDIT, creditPart, isNumbered, partsOf, saleAccountId } from './salePayment';
import { type PricedLine, placed, pricedLines, saleTotals } from './saleTotals';

const paymentWord = (type: PaymentType) => type.replace(/ (deposit|withdrawal)$/, '');

export function buildAutoDescription(entries: SaleEntries, { tax, formatCurrency }: SaleSetting): string {
  const { formType, saleItems, unitModes, paymentType, saleCustomer } = entries;
  if (saleItems.length === 0) return '';
  const totals = saleTotals(entries, tax);
  const lines = placed(entries).saleItems.map(
    ({ product, quantity, facilityName }) =>
      `${amountText(product, quantity, getUnitMode(unitModes, product))} ${product.name} (${facilityName})`,
  );
  const parts = partsOf(entries).map(
    ({ type, amount }) => `${paymentWord(type)}: ${formatCurrency(typedAmount(amount))}`,
  );
  return [
    `${formType.toUpperCase()}: ${lines.join(', ')}`,
    `Total: ${formatCurrency(totals.total)}`,
    parts.length > 0 ? `Payment (${parts.join(', ')})` : `Payment: ${paymentWord(paymentType)}`,
    `Customer: ${saleCustomer ? fullNameOf(saleCustomer) : 'Walk-in'}`,
    totals.discount > 0 && `Discount: ${formatCurrency(totals.discount)}`,
    isTaxed(entries, tax) && tax.percent !== 0 && `Tax (${tax.percent}%): ${formatCurrency(totals.tax)}`,
  ]
    .filter(Boolean)
    .join(' | ');
}

function descriptionOf(entries: SaleEntries, setting: SaleSetting): string {
  return textOver(entries.description, buildAutoDescription(entries, setting));
}

function sentLine({ line, price, amount }: PricedLine) {
  const { product, quantity, facilityId } = line;
  const { id, name, costPrice, wholesalePrice } = product;
  return {
    product: {
      id,
      name,
      quantity,
      costPrice,
      sellingPrice: price,
      ...(wholesalePrice ? { wholesalePrice } : null),
      amountCP: exact(quantity * costPrice),
      amountSP: exact(amount),
      amountWP: exact(quantity * wholesalePrice),
    },
    facilityId,
  };
}

/** A sent record for its receipt, with the units of the quantities, which aren't sent. */
export function soldAs(payload: NewSale | NewSalesReturn, { saleItems }: SaleEntries): Sale {
  const salesList = payload.salesList.map((line, index) => ({
    ...line,
    product: { ...line.product, displayUnit: saleItems[index]?.product.baseUnit },
  }));
  return readSale({ ...payload, salesList });
}

function numberOf(accounts: AccountSummary, type: PaymentType, chosenId: string) {
  return isNumbered(type)
    ? { accountNumber: accountOf(accounts, type, chosenId)?.accountNumber ?? '' }
    : null;
}

function commonFields(entries: SaleEntries, setting: SaleSetting, seller: Author, now: Date) {
  const { saleCustomer: customer, paymentType } = entries;
  const { tax, discount, total } = saleTotals(entries, setting.tax);
  const taxName = setting.tax.name || null;
  const hasTax = isTaxed(entries, setting.tax);
  return {
    tenantId: seller.tenantId,
    ...(seller.subLocationId ? { subLocationId: seller.subLocationId } : null),
    customerFName: customer?.fName || 'Walk-in',
    customerLName: customer?.lName || 'Customer',
    customerId: customer?.id ?? '',
    fName: seller.fName,
    lName: seller.lName,
    salesTaxAmount: tax,
    tax_name: taxName,
    is_tax_enabled: hasTax,
    tax_config: { taxes: [], taxName, isEnabled: hasTax },
    discount,
    totalAmount: total,
    paymentType,
    description: descriptionOf(entries, setting).trim(),
    amount: total,
    timeStamp: now.toISOString(),
    createdAt: now.toISOString(),
    accountId: saleAccountId(entries, setting.accounts),
    ...numberOf(setting.accounts, paymentType, entries.accountId),
  };
}

export function buildSale(entries: SaleEntries, setting: SaleSetting, seller: Author, now: Date): NewSale {
  const { paymentType } = entries;
  const common = commonFields(entries, setting, seller, now);
  const splitPayments = entries.splitPayments.map(({ type, amount, accountId }) => ({
    type,
    amount: typedAmount(amount),
    accountId: accountOf(setting.accounts, type, accountId)?.id ?? '',
    ...numberOf(setting.accounts, type, accountId),
  }));
  const outstandingAmount = creditPart(entries, common.totalAmount);
  return {
    ...common,
    salesList: pricedLines(placed(entries)).map((priced) => ({
      ...sentLine(priced),
      facilityName: priced.line.facilityName,
    })),
    // The service expects "paid" for split payments, even if a part is on credit.
    status: paymentType === CREDIT ? 'credit' : 'paid',
    comment: '',
    ...(paymentType === CREDIT && { outstandingAmount }),
    ...(paymentType === 'split' && { outstandingAmount, splitPayments }),
  };
}

export function buildSalesReturn(
  entries: SaleEntries,
  setting: SaleSetting,
  seller: Author,
  now: Date,
): NewSalesReturn {
  return {
    salesId: entries.originalSale?.sale.id ?? '',
    facilityId: entries.defaultFacility?.id ?? '',
    ...commonFields(entries, setting, seller, now),
    salesList: pricedLines(placed(entries)).map(sentLine),
    status: 'returned',
  };
}
