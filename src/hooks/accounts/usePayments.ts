import type { KindedAccount } from '@/domain/accounts/accountChoice';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { type PaymentRequest, postPayment } from '@/services/accounts/payment.service';

type Target = Pick<KindedAccount, 'kind' | 'id'> & { accountNumber?: string };

/** Moves money, with one request per call. The caller reloads the accounts afterwards. */
export function usePayments() {
  const { tenantId, subLocationId, fName, lName } = useSignedIn();
  const book =
    (transactionType: PaymentRequest['transactionType']) =>
    ({ kind, id, accountNumber }: Target, amount: number, paymentDescription: string) =>
      postPayment(kind, {
        accountId: id,
        accountNumber,
        amount,
        fName,
        lName,
        tenantId,
        subLocationId,
        paymentDescription,
        transactionType,
      });
  return { deposit: book('deposit'), withdraw: book('withdrawal') };
}
