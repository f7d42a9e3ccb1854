import { amountText, formatCurrencyWithSymbol, getCurrencySymbol } from '@/utils/values/money';

/** How the list of adjustments writes amounts: "$1,234.50", "GHS1,234.50". */
export const groupedMoney = (currency: string | undefined) => (amount: number) =>
  getCurrencySymbol(currency) + amountText(amount);

/** How the quick form writes them: "$1234.50", "$12". */
export const briefMoney = (currency: string | undefined) => (amount: number) =>
  formatCurrencyWithSymbol(amount, currency).replace(/\.00$/, '');
