export const noAccountsText = (kind: 'bank' | 'pos') =>
  `No ${kind === 'bank' ? 'bank' : 'POS'} accounts available. Please create one in accounts settings.`;
