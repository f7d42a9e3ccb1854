import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import type { Customer } from '@/domain/customers/customer';
import { fullNameOf, initialsOf } from '@/domain/shared/people';
import { useAccent } from '@/hooks/ui/useAccent';
import { useTheme } from '@/hooks/ui/useTheme';
import type { IconName } from '@/theme/icons';
import type { ThemeColors } from '@/theme/themeColors';

export const owedColor = (owed: number) => (owed > 0 ? 'danger' : 'success');

/** Who a customer is: initials, name and phone, over further lines. */
export function CustomerIdentity({ customer, children }: { customer: Customer; children?: ReactNode }) {
  const { ink, ground } = useAccent('primary');
  const initials = initialsOf(customer).toUpperCase();
  return (
    <View style={styles.identity}>
      <View aria-hidden style={[styles.initials, { backgroundColor: ground }]}>
        <Text preset="button" style={{ color: ink }}>
          {initials}
        </Text>
      </View>
      <View style={styles.names}>
        <Text preset="button">{fullNameOf(customer)}</Text>
        <ContactLine icon="call-outline" text={customer.phone || 'No phone'} />
        {children}
      </View>
    </View>
  );
}

export function ContactLine({ icon, text }: { icon: IconName; text: string }) {
  const { colors } = useTheme();
  return (
    <View style={styles.contact}>
      <Icon name={icon} size={14} color={colors.medium} />
      <Text preset="bodySmall" color="medium" style={styles.names}>
        {text}
      </Text>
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
  contact: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  figure: { flexGrow: 1 },
  value: { fontWeight: '600' },
});
