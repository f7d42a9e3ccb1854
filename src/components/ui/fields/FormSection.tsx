import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../Text';

interface FormSectionProps {
  title: string;
  /** Help text for the section's fields. */
  hint?: string;
  children: ReactNode;
}

/** Related fields with a heading. */
export function FormSection({ title, hint, children }: FormSectionProps) {
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <Text preset="button" role="heading">
          {title}
        </Text>
        {hint && (
          <Text preset="caption" color="medium">
            {hint}
          </Text>
        )}
      </View>
      {children}
    </View>
  );
}

interface FieldRowProps {
  /** The minimum width of each field. If there is less room, they are stacked. */
  fieldWidth: number;
  children: ReactNode;
}

/** Fields side by side. */
export function FieldRow({ fieldWidth, children }: FieldRowProps) {
  return (
    <View style={styles.row}>
      {Children.map(children, (field) => (
        <View style={[styles.field, { flexBasis: fieldWidth }]}>{field}</View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 16, marginBottom: 16 },
  head: { gap: 4 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 },
  field: { flexGrow: 1 },
});
