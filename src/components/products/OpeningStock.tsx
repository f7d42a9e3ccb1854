import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { openingStockRows, type ProductFormData, totalOpeningStock } from '@/domain/productForm';
import type { useFacilities } from '@/hooks/useFacilities';
import type { Form } from '@/hooks/useForm';
import { useTheme } from '@/hooks/useTheme';
import { UnitConverter } from '@/utils/units';
import { Button } from '../ui/Button';
import { FormSection } from '../ui/FormSection';
import { NumberField } from '../ui/NumberField';
import { Text } from '../ui/Text';

interface OpeningStockProps {
  form: Form<ProductFormData>;
  stock: Pick<ReturnType<typeof useFacilities>, 'facilities' | 'loading' | 'error' | 'refreshFacilities'>;
}

/** How much of a new product lies in each facility. Nothing for a business without facilities. */
export function OpeningStock({ form, stock }: OpeningStockProps) {
  const { colors } = useTheme();
  const { facilities, loading, error: failure, refreshFacilities } = stock;
  const { value: typed, onChange, onBlur, error, readOnly } = form.field('facilityQuantities');
  if (facilities.length === 0 && !loading && !failure) return null;

  // The list may arrive or change while somebody types: what has been typed stays with its facility.
  const rows = openingStockRows(facilities, typed);
  const total = totalOpeningStock(rows);
  const { baseUnit } = form.values;
  return (
    <FormSection
      title="Facility Distribution"
      hint="Leave as 0 if quantity will be added later via stock adjustments"
    >
      {facilities.length === 0 && loading && <ActivityIndicator color={colors.primary} />}
      {facilities.length === 0 && !loading && (
        <View style={styles.line}>
          <Text preset="bodySmall" color="danger" style={styles.name}>
            {failure}
          </Text>
          <Button kind="link" title="Try Again" onPress={refreshFacilities} />
        </View>
      )}
      {rows.map((row) => (
        <View key={row.facilityId} style={styles.line}>
          <Text preset="bodySmall" style={styles.name}>
            {row.facilityName}
          </Text>
          <View style={styles.quantity}>
            <NumberField
              label={row.facilityName}
              isLabelHidden
              isWhole
              placeholder="0"
              unit={UnitConverter.getBaseUnitName(2, baseUnit)}
              value={row.quantity}
              onChange={(quantity) =>
                onChange(rows.map((one) => (one.facilityId === row.facilityId ? { ...one, quantity } : one)))
              }
              onBlur={onBlur}
              readOnly={readOnly}
            />
          </View>
        </View>
      ))}
      {error && (
        <Text preset="caption" color="danger" role="alert">
          {error}
        </Text>
      )}
      {rows.length > 0 && (
        <View style={[styles.line, styles.total, { borderTopColor: colors.border }]}>
          <Text style={styles.name}>Total Stock:</Text>
          <Text style={styles.sum}>{`${total} ${UnitConverter.getBaseUnitName(total, baseUnit)}`}</Text>
        </View>
      )}
    </FormSection>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  name: { flex: 1 },
  quantity: { width: '55%', maxWidth: 240 },
  total: { borderTopWidth: 1, paddingTop: 16 },
  sum: { fontWeight: '600' },
});
