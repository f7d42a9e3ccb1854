import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { FirstFacility } from '@/components/shared/search/FirstFacility';
import { AlertText } from '@/components/ui/AlertText';
import { Button } from '@/components/ui/Button';
import { FormSection } from '@/components/ui/fields/FormSection';
import { NumberField } from '@/components/ui/fields/numbers/NumberField';
import { Text } from '@/components/ui/Text';
import { openingStockRows, type ProductFormData, totalOpeningStock } from '@/domain/products/productForm';
import type { Form } from '@/hooks/data/forms/useForm';
import type { useFacilities } from '@/hooks/facilities/useFacilities';
import { useTheme } from '@/hooks/ui/useTheme';
import { UnitConverter } from '@/utils/units/units';

interface OpeningStockProps {
  form: Form<ProductFormData>;
  stock: ReturnType<typeof useFacilities>;
}

/** How much of a new product lies in each facility. A business without facilities creates its first one here. */
export function OpeningStock({ form, stock }: OpeningStockProps) {
  const { colors } = useTheme();
  const { facilities, facilityList, loading, error: failure, refreshFacilities } = stock;
  const { value: typed, onChange, onBlur, error, readOnly } = form.field('facilityQuantities');
  if (facilities.length === 0 && !loading && !failure) return facilityList.hasFetched && <FirstFacility />;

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
      {error && <AlertText text={error} preset="caption" />}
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
