import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { Text } from '../Text';

interface DetailsHeadProps {
  title: string;
  subtitle?: string;
  /** The badges. */
  children?: ReactNode;
}

/** The title and badges of a record, above its figures. */
export function DetailsHead({ title, subtitle, children }: DetailsHeadProps) {
  const isWide = useWideWindow();
  return (
    <View style={styles.head}>
      <Text preset={isWide ? 'h2' : 'h3'} role="heading">
        {title}
      </Text>
      {subtitle ? (
        <Text preset="bodySmall" color="medium">
          {subtitle}
        </Text>
      ) : null}
      <View style={styles.badges}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { width: '100%', gap: 4 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 4 },
});
