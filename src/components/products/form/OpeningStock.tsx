import { StyleSheet, View } from 'react-native';
import { WithFacilities } from '@/components/shared/search/WithFacilities';
import { AlertText } from '@/components/ui/AlertText';
import { FormSection } from '@/components/ui/fields/FormSection';
import { NumberField } from '@/components/ui/fields/numbers/NumberField';
import { Text } from '@/components/ui/Text';
import type { Facility } from '@/domain/facilities/facility';
import { openingStockRows, type ProductFormData, totalOpeningStock } from '@/domain/products/productForm';
import type { Form } from '@/hooks/data/forms/useForm';
import { useTheme } from '@/hooks/ui/useTheme';
import { UnitConverter } from '@/utils/units/units';

interface OpeningStockProps {
  form: Form<ProductFormData>;
  facilities: Facility[];
}

/** A new product's stock in each facility. Businesses without facilities can create their first one here. */
export function OpeningStock({ form, facilities }: OpeningStockProps) {
  const { colors } = useTheme();
  const { value: typed, onChange, onBlur, error, readOnly } = form.field('facilityQuantities');

  // The list may arrive or change while the user is typing: the values are kept by facility.
  const rows = openingStockRows(facilities, typed);
  const total = totalOpeningStock(rows);
  const { baseUnit } = form.values;
  return (
    <WithFacilities>
      <FormSection
        title="Facility Distribution"
        hint="Leave as 0 if quantity will be added later via stock adjustments"
      >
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
                  onChange(
                    rows.map((one) => (one.facilityId === row.facilityId ? { ...one, quantity } : one)),
                  )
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
    </WithFacilities>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  name: { flex: 1 },
  quantity: { width: '55%', maxWidth: 240 },
  total: { borderTopWidth: 1, paddingTop: 16 },
  sum: { fontWeight: '600' },
});
