import type { AccountKind } from '@/domain/accounts/account';
import type { Identifier } from '@/domain/identifier';
import { change } from '@/services/core/client';
import type { Branch } from '@/services/core/place';
import { ACCOUNT_API_CONFIG, ACCOUNT_KINDS } from './account.endpoints';

/** A deposit or withdrawal. The caller checks that the amount is positive and covered by the account. */
export interface PaymentRequest {
  accountId: string;
  /** Only for bank accounts and card terminals. */
  accountNumber?: string;
  amount: number;
  /** The user who records it. */
  fName: string;
  lName: string;
  tenantId: Identifier;
  subLocationId?: Branch;
  paymentDescription: string;
  transactionType: 'deposit' | 'withdrawal';
}

/** Books a deposit or a withdrawal with a single request. */
export async function postPayment(kind: AccountKind, request: PaymentRequest): Promise<void> {
  const { accountId, amount, fName, lName, tenantId, subLocationId, paymentDescription, transactionType } =
    request;
  const { main, branch, name, hasNumber } = ACCOUNT_KINDS[kind];
  const verb = transactionType === 'deposit' ? 'DEPOSIT' : 'WITHDRAW';
  const movement = {
    accountNumber: hasNumber ? request.accountNumber : undefined,
    amount,
    fName,
    lName,
    tenantId,
  };
  // Branches have the account id in the path, the main location in the body.
  const [path, body] = subLocationId
    ? [branch[verb](accountId), { ...movement, subLocationId, paymentDescription }]
    : [main[verb](), { accountId, ...movement, paymentDescription }];
  await change('POST', path, { body, fallback: `${name} ${transactionType} failed` });
}

const operation =
  (kind: AccountKind, transactionType: PaymentRequest['transactionType']) => (request: PaymentRequest) =>
    postPayment(kind, { ...request, transactionType });

/** Moves money. It never retries and never undoes anything. */
export const PaymentService = {
  cashDeposit: operation('cash', 'deposit'),
  cashWithdrawal: operation('cash', 'withdrawal'),
  bankDeposit: operation('bank', 'deposit'),
  bankWithdrawal: operation('bank', 'withdrawal'),
  posDeposit: operation('pos', 'deposit'),
  posWithdrawal: operation('pos', 'withdrawal'),
  debtDeposit: operation('debt', 'deposit'),
  debtWithdrawal: operation('debt', 'withdrawal'),

  /** Transfers money between two accounts with a single request. */
  async executeTransfer(
    sourceAccountId: string,
    sourceAccountType: AccountKind,
    destinationAccountId: string,
    destinationAccountType: AccountKind,
    amount: number,
    tenantId: Identifier,
    subLocationId: Branch | undefined,
    description: string,
    user?: { fName: string; lName: string },
  ): Promise<void> {
    const accounts = { sourceAccountId, sourceAccountType, destinationAccountId, destinationAccountType };
    const place = { tenantId, subLocationId: subLocationId || undefined };
    await change('POST', ACCOUNT_API_CONFIG.SUB.TRANSFER.EXECUTE(), {
      body: { ...accounts, amount, ...place, description, fName: user?.fName, lName: user?.lName },
      fallback: 'Transfer failed',
    });
  },
};
