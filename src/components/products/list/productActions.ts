import type { Action } from '@/components/ui/sheets/ActionBar';
import type { Product } from '@/domain/products/product';
import { may, mayChangeProduct } from '@/domain/session/rights';
import type { ProductSheet } from './ProductSheets';

interface ProductAction extends Omit<Action, 'onPress'> {
  sheet: ProductSheet;
  isAllowed: (role: string, product: Product) => boolean;
}

const VIEW: ProductAction = {
  sheet: 'details',
  icon: 'eye-outline',
  label: 'View',
  isAllowed: () => true,
};

const OF_ACTIVE: readonly ProductAction[] = [
  VIEW,
  {
    sheet: 'edit',
    icon: 'create-outline',
    label: 'Edit',
    color: 'secondary',
    isAllowed: (role, product) => mayChangeProduct(role, 'editProduct', product),
  },
  {
    sheet: 'softDelete',
    icon: 'trash-outline',
    label: 'Delete',
    color: 'danger',
    isAllowed: (role, product) => mayChangeProduct(role, 'deleteProduct', product),
  },
];

const OF_DELETED: readonly ProductAction[] = [
  VIEW,
  {
    sheet: 'restore',
    icon: 'refresh',
    label: 'Restore',
    color: 'success',
    isAllowed: (role) => may(role, 'restoreProduct'),
  },
  {
    sheet: 'hardDelete',
    icon: 'trash-bin',
    label: 'Permanently Delete',
    color: 'danger',
    isAllowed: (role) => may(role, 'deleteProductForGood'),
  },
];

interface Setting {
  role: string;
  showDeleted: boolean;
  open: (sheet: ProductSheet, product: Product) => void;
}

/** The actions that the user may perform on a product of the list. */
export function productActions(product: Product, { role, showDeleted, open }: Setting): Action[] {
  return (showDeleted ? OF_DELETED : OF_ACTIVE)
    .filter(({ isAllowed }) => isAllowed(role, product))
    .map(({ sheet, icon, label, color }) => ({ icon, label, color, onPress: () => open(sheet, product) }));
}
