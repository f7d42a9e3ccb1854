import type { AccountKind } from '@/domain/accounts/account';
import type { IconName } from '@/theme/icons';

export const ACCOUNT_ICONS: Record<AccountKind, IconName> = {
  cash: 'cash-outline',
  debt: 'people-outline',
  bank: 'business-outline',
  pos: 'card-outline',
};
