import type { IconName } from '@/components/ui/Icon';
import type { AccountKind } from '@/domain/accounts/account';

export const ACCOUNT_ICONS: Record<AccountKind, IconName> = {
  cash: 'cash-outline',
  debt: 'people-outline',
  bank: 'business-outline',
  pos: 'card-outline',
};
