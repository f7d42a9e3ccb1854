import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SectionHeading } from '@/components/ui/SectionHeading';

interface SectionProps {
  title: string;
  /** Stands at the right end of the heading. */
  right?: ReactNode;
  children: ReactNode;
}

export function Section({ title, right, children }: SectionProps) {
  return (
    <View style={styles.section}>
      <SectionHeading title={title} gap={GAP}>
        {right}
      </SectionHeading>
      {children}
    </View>
  );
}

/** The space between the home screen's sections, and between a section's parts. */
const GAP = 16;

const styles = StyleSheet.create({ section: { gap: GAP } });
