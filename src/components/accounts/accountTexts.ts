/** The kinds of account that users add, change and delete. */
export type OwnKind = 'bank' | 'pos';

/** The texts that differ between bank accounts and card terminals. */
export const ACCOUNT_TEXTS = {
  bank: {
    word: 'Bank',
    group: 'Bank Accounts',
    none: 'No bank accounts found.',
    numberPrefix: 'Account',
    numberLabel: 'Account Number',
    numberPlaceholder: 'Enter account number',
    numberMissing: 'Account number is required',
    numberTaken: 'Another bank account has this number',
    noun: 'bank account',
    created: 'Bank account created successfully',
    updated: 'Bank account updated successfully',
  },
  pos: {
    word: 'Card',
    group: 'Card Terminals',
    none: 'No card payment accounts found.',
    numberPrefix: 'Terminal',
    numberLabel: 'Terminal ID',
    numberPlaceholder: 'Enter terminal ID',
    numberMissing: 'Terminal ID is required',
    numberTaken: 'Another card terminal has this ID',
    noun: 'card terminal',
    created: 'Card payment terminal created successfully',
    updated: 'Card terminal updated successfully',
  },
} satisfies Record<OwnKind, object>;
