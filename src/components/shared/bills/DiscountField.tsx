import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { NumberField } from '@/components/ui/fields/numbers/NumberField';

/** The discount field, between a bill's totals. */
export function DiscountField(field: Omit<ComponentProps<typeof NumberField>, 'label'>) {
  return (
    <View style={styles.field}>
      <NumberField label="Discount" isLabelHidden isCompact {...field} />
    </View>
  );
}

const styles = StyleSheet.create({ field: { width: 120 } });
