import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Avatar } from '@/components/shared/people/Avatar';
import { IconLine } from '@/components/ui/cards/IconLine';
import { SmallFigure, type SmallFigureProps } from '@/components/ui/cards/SmallFigure';
import { Text } from '@/components/ui/Text';
import type { Customer } from '@/domain/customers/customer';
import { fullNameOf, initialsOf } from '@/domain/shared/people';
import { exceeds } from '@/utils/values/money';

export const owedColor = (owed: number) => (exceeds(owed, 0) ? 'danger' : 'success');

/** A customer's initials, name and phone, with further lines below. */
export function CustomerIdentity({ customer, children }: { customer: Customer; children?: ReactNode }) {
  return (
    <View style={styles.identity}>
      <Avatar size={44} letters={initialsOf(customer).toUpperCase()} />
      <View style={styles.names}>
        <Text preset="button">{fullNameOf(customer)}</Text>
        <IconLine icon="call-outline" text={customer.phone || 'No phone'} color="medium" />
        {children}
      </View>
    </View>
  );
}

/** Figures side by side with labels, wrapping if necessary. */
export function Figures({ figures }: { figures: readonly SmallFigureProps[] }) {
  return (
    <View style={styles.figures}>
      {figures.map((figure) => (
        <SmallFigure key={figure.label} {...figure} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  identity: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  names: { flex: 1 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
