import { alert, showToast } from '@/stores/core/overlays';

/** Tells why a payment wasn't confirmed. Missing stock takes more than a passing message: somebody has to act on it. */
export function tellConfirmationFailure(message: string) {
  if (!/Insufficient stock|No inventory record found/.test(message)) return showToast(message, 'error');
  const product = message.match(/product (.*?)\./)?.[1];
  const advice =
    'Please adjust the quantity or restock the product before processing this payment. The payment has not been processed.';
  alert(
    'Insufficient Stock',
    [message, product && `Product: ${product}`, advice].filter(Boolean).join('\n\n'),
  );
}
