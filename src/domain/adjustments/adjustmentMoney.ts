import { amountText, formatCurrencyWithSymbol, getCurrencySymbol } from '@/utils/values/money';

/** The format of amounts in the list of adjustments: "$1,234.50", "GHS1,234.50". */
export const groupedMoney = (currency: string | undefined) => (amount: number) =>
  getCurrencySymbol(currency) + amountText(amount);

/** The format of amounts in the quick form: "$1234.50", "$12". */
export const briefMoney = (currency: string | undefined) => (amount: number) =>
  formatCurrencyWithSymbol(amount, currency).replace(/\.00$/, '');
