import { StyleSheet, View } from 'react-native';
import { DateField } from '@/components/ui/fields/dates/DateField';
import { FieldRow, FormSection } from '@/components/ui/fields/FormSection';
import { NumberField } from '@/components/ui/fields/numbers/NumberField';
import { TextField } from '@/components/ui/fields/TextField';
import { Icon } from '@/components/ui/Icon';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import { Text } from '@/components/ui/Text';
import type { Product, ProductInput } from '@/domain/products/product';
import {
  duplicateError,
  editProductForm,
  openingStockRows,
  PACKAGING,
  type ProductFormData,
  searchedProductForm,
  toProductInput,
  validateProductForm,
} from '@/domain/products/productForm';
import { useForm } from '@/hooks/data/forms/useForm';
import { useFacilities } from '@/hooks/facilities/useFacilities';
import { readNewestProduct } from '@/hooks/products/useProducts';
import { useTheme } from '@/hooks/ui/useTheme';
import { afterLayerLeft, showToast } from '@/stores/ui/overlays';
import { failureText } from '@/utils/failures/failures';
import { UnitConverter } from '@/utils/units/units';
import { BarcodeField } from './BarcodeField';
import { OpeningStock } from './OpeningStock';
import { UnitFields } from './UnitFields';

interface ProductFormModalProps {
  /** The product to edit; undefined for a new one. */
  product?: Product;
  /** The search text without results that led here. */
  searched?: string;
  onClose: () => void;
  /** Saves the product. The form shows errors and stays open. */
  onSubmit: (input: ProductInput, newest?: Product) => Promise<unknown>;
  /** Called with the message that the user sees. */
  onSuccess?: (message: string) => void;
  onError?: (message: string) => void;
  /** Called with a new product's name, before `onClose`. */
  onProductCreated?: (name: string) => void;
  /** Called after a success, once the form is closed. */
  onNavigateToProducts?: () => void;
}

/** The form for products. Only mount it while it is open. */
export function ProductFormModal(props: ProductFormModalProps) {
  const { product, searched = '', onClose, onSubmit } = props;
  const { onSuccess, onError, onProductCreated, onNavigateToProducts } = props;
  const { colors } = useTheme();
  const { facilities } = useFacilities({ autoFetch: !product });
  const openingStock = ({ facilityQuantities }: ProductFormData) =>
    product ? [] : openingStockRows(facilities, facilityQuantities);

  const form = useForm({
    initial: product ? editProductForm(product) : searchedProductForm(searched),
    edits: product && {
      shown: product,
      read: () => readNewestProduct(product),
      valuesOf: editProductForm,
      together: PACKAGING,
      sendsFigures: true,
    },
    validate: validateProductForm,
    submit: async (values, newest) => {
      const input = toProductInput({ ...values, facilityQuantities: openingStock(values) }, newest);
      await onSubmit(input, newest);
      const message = product ? 'Product updated successfully!' : 'Product created successfully!';
      showToast(message);
      onSuccess?.(message);
      if (!product) onProductCreated?.(input.name);
      onClose();
      if (onNavigateToProducts) afterLayerLeft().then(onNavigateToProducts);
    },
    onFailure: (failure) => {
      const message = failureText(failure);
      showToast(message, 'error');
      onError?.(message);
    },
    readRefusal: (failure, { name }) => duplicateError(failureText(failure), name),
  });
  const { baseUnit } = form.values;

  return (
    <FormSheet
      title={product ? 'Edit Product' : 'New Product'}
      form={form}
      submitText={product ? 'Update Product' : 'Create Product'}
      onClose={onClose}
    >
      <FormSection title="Basic Information">
        <TextField label="Product Name *" placeholder="Enter product name" {...form.field('name')} />
        <TextField
          label="Categories"
          placeholder="Electronics, Food, etc. (comma separated)"
          {...form.field('categories')}
        />
      </FormSection>

      <FormSection title="Barcode Information">
        <BarcodeField
          label="Barcode (Optional)"
          placeholder="Scan or enter barcode"
          {...form.field('barcode')}
        />
      </FormSection>

      <FormSection title="Pricing" hint={`For one ${UnitConverter.getBaseUnitName(1, baseUnit)}`}>
        <FieldRow fieldWidth={140}>
          <NumberField label="Cost Price *" placeholder="0.00" {...form.field('costPrice')} />
          <NumberField label="Selling Price *" placeholder="0.00" {...form.field('sellingPrice')} />
        </FieldRow>
        <NumberField
          label="Wholesale Price (Optional)"
          placeholder="0.00"
          {...form.field('wholesalePrice')}
        />
      </FormSection>

      <UnitFields form={form} />

      <FormSection title="Additional Information">
        <NumberField
          label="Low Stock Threshold"
          placeholder="5"
          hint={`Alert when stock falls below this many ${UnitConverter.getBaseUnitName(2, baseUnit)}`}
          isWhole
          {...form.field('lowStockThreshold')}
        />
        <FieldRow fieldWidth={200}>
          <TextField
            label="Batch Number (Optional)"
            placeholder="Batch #"
            autoCapitalize="characters"
            autoCorrect={false}
            {...form.field('batchNumber')}
          />
          <DateField label="Expiration Date (Optional)" {...form.field('expirationDate')} />
        </FieldRow>
      </FormSection>

      {!product && <OpeningStock form={form} facilities={facilities} />}

      <View style={[styles.note, { backgroundColor: `${colors.primary}15` }]}>
        <Icon name="information-circle-outline" size={20} color={colors.primary} />
        <Text preset="bodySmall" style={styles.noteText}>
          Quantity can only be added via Stock Adjustments or Supplies to maintain proper audit trail
        </Text>
      </View>
    </FormSheet>
  );
}

const styles = StyleSheet.create({
  note: { flexDirection: 'row', gap: 12, padding: 16, borderRadius: 12 },
  noteText: { flex: 1, lineHeight: 20 },
});
