import { StyleSheet } from 'react-native';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { DialogText } from '@/components/ui/overlay/DialogCard';
import { ConfirmDialog } from '@/components/ui/sheets/ConfirmDialog';
import { Text } from '@/components/ui/Text';
import type { Product } from '@/domain/products/product';
import { formatCategories } from '@/domain/products/productCategories';
import { totalStock } from '@/domain/products/productStock';
import { useNewestRecord } from '@/hooks/data/useNewestRecord';
import { readNewestProduct } from '@/hooks/products/useProducts';
import { useCurrency } from '@/hooks/session/useCurrency';
import { showToast } from '@/stores/ui/overlays';
import type { IconName } from '@/theme/icons';
import { UnitConverter } from '@/utils/units/units';

/** The action to confirm, named like the one in `useProducts`. */
export type ConfirmedAction = 'softDelete' | 'hardDelete' | 'restore';

interface Form {
  title: string;
  icon: IconName;
  accent: 'success' | 'danger';
  confirmText: string;
  /** The texts before and after the product's name. */
  question: [before: string, after: string];
  warning?: string;
  done: string;
}

const FORMS: Record<ConfirmedAction, Form> = {
  softDelete: {
    title: 'Delete Product',
    icon: 'trash-outline',
    accent: 'danger',
    confirmText: 'Delete',
    question: [
      'Are you sure you want to delete ',
      '? It will be moved to deleted items and can be restored later.',
    ],
    done: 'Product moved to deleted items',
  },
  hardDelete: {
    title: 'Permanently Delete Product',
    icon: 'trash-bin-outline',
    accent: 'danger',
    confirmText: 'Delete Permanently',
    question: [
      'Are you sure you want to permanently delete ',
      '? This action cannot be undone and will remove all associated data.',
    ],
    warning: '⚠️ Warning: This action is permanent and cannot be undone!',
    done: 'Product permanently deleted',
  },
  restore: {
    title: 'Restore Product',
    icon: 'refresh-outline',
    accent: 'success',
    confirmText: 'Restore',
    question: ['Are you sure you want to restore ', '? It will be moved back to active products.'],
    done: 'Product restored successfully!',
  },
};

interface DeleteConfirmationModalProps {
  action: ConfirmedAction;
  product: Product;
  /** Makes the change. If it throws, the dialog stays open and shows the error. */
  onConfirm: () => Promise<void>;
  onClose: () => void;
}

/** Asks before a product is deleted, permanently deleted or restored. Only mount it while it is open. */
export function DeleteConfirmationModal(props: DeleteConfirmationModalProps) {
  const { action, onConfirm, onClose } = props;
  const isDeletion = action === 'softDelete';
  // There may be new stock since the list was loaded.
  const { record: product, look: lookAtStock } = useNewestRecord(props.product, {
    read: () => readNewestProduct(props.product),
    figures: (newest) => [totalStock(newest)],
    opensStale: isDeletion,
  });
  const { formatCurrency } = useCurrency();
  const { question, warning, done, ...look } = FORMS[action];
  const facts = [
    { label: 'Barcode:', value: product.barcode },
    { label: 'Categories:', value: formatCategories(product.categories, '') },
    { label: 'Price:', value: product.sellingPrice ? formatCurrency(product.sellingPrice) : '' },
    {
      label: 'Quantity:',
      value: product.totalQuantity !== undefined && quantityText(product, product.totalQuantity),
    },
  ];

  async function confirm() {
    if (isDeletion) await lookAtStock();
    await onConfirm();
    showToast(done);
    onClose();
  }

  return (
    <ConfirmDialog {...look} subject={product.id} onConfirm={confirm} onClose={onClose}>
      <DialogText>{question.join(`"${product.name}"`)}</DialogText>
      <DetailsRows rows={facts} isCompact />
      {warning && (
        <Text preset="bodySmall" color={look.accent} style={styles.warning}>
          {warning}
        </Text>
      )}
    </ConfirmDialog>
  );
}

function quantityText({ baseUnit }: Product, quantity: number): string {
  return `${quantity} ${baseUnit ? UnitConverter.getBaseUnitName(quantity, baseUnit) : 'units'}`;
}

const styles = StyleSheet.create({ warning: { fontWeight: '600' } });
