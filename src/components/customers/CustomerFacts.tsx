import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconLine } from '@/components/ui/cards/IconLine';
import { Text } from '@/components/ui/Text';
import type { Customer } from '@/domain/customers/customer';
import { fullNameOf, initialsOf } from '@/domain/shared/people';
import { useAccent } from '@/hooks/ui/useAccent';
import type { ThemeColors } from '@/theme/themeColors';

export const owedColor = (owed: number) => (owed > 0 ? 'danger' : 'success');

/** Who a customer is: initials, name and phone, over further lines. */
export function CustomerIdentity({ customer, children }: { customer: Customer; children?: ReactNode }) {
  const { ink, ground } = useAccent('primary');

  return (
    <View style={styles.identity}>
      <View aria-hidden style={[styles.initials, { backgroundColor: ground }]}>
        <Text preset="button" style={{ color: ink }}>
          {initialsOf(customer).toUpperCase()}
        </Text>
      </View>
      <View style={styles.names}>
        <Text preset="button">{fullNameOf(customer)}</Text>
        <IconLine icon="call-outline" text={customer.phone || 'No phone'} color="medium" />
        {children}
      </View>
    </View>
  );
}

interface Figure {
  label: string;
  value: string;
  color?: keyof ThemeColors;
}

/** Figures side by side, each under its label, in as many lines as they need. */
export function Figures({ figures }: { figures: readonly Figure[] }) {
  return (
    <View style={styles.figures}>
      {figures.map(({ label, value, color }) => (
        <View key={label} accessible accessibilityLabel={`${label}: ${value}`} style={styles.figure}>
          <Text preset="caption" color="medium">
            {label}
          </Text>
          <Text preset="bodySmall" color={color} style={styles.value}>
            {value}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  identity: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  initials: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
  names: { flex: 1 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  figure: { flexGrow: 1 },
  value: { fontWeight: '600' },
});
