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
  },
} satisfies Record<OwnKind, object>;
