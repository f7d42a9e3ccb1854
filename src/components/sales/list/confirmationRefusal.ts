/** Why a payment wasn't confirmed. If stock is missing, the user has to do something first. */
export function confirmationRefusal(message: string): string {
  if (!/Insufficient stock|No inventory record found/.test(message)) return message;
  const product = message.match(/product (.*?)\./)?.[1];
  const advice =
    'Please adjust the quantity or restock the product before processing this payment. The payment has not been processed.';
  return [message, product && `Product: ${product}`, advice].filter(Boolean).join('\n\n');
}
