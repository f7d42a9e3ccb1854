import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/ui/cards/Card';
import { Grid } from '@/components/ui/cards/Grid';
import { IconBubble } from '@/components/ui/cards/IconBubble';
import { SmallFigure } from '@/components/ui/cards/SmallFigure';
import { Text } from '@/components/ui/Text';
import { useAccent } from '@/hooks/ui/useAccent';
import type { Accent } from '@/theme/accents';
import type { IconName } from '@/theme/icons';
import type { Figure } from './figureLists';

interface InsightProps {
  title: string;
  text: string;
  icon: IconName;
  color: Accent;
  children?: ReactNode;
}

/** A sentence that summarises the figures. */
export function Insight({ title, text, icon, color, children }: InsightProps) {
  const accent = useAccent(color);
  return (
    <Card style={[styles.insight, { borderColor: accent.color }]}>
      <IconBubble icon={icon} color={color} size={36} />
      <View style={styles.texts}>
        <Text preset="caption" color="medium">
          {title}
        </Text>
        <Text preset="bodySmall">{text}</Text>
        {children}
      </View>
    </Card>
  );
}

/** Figures side by side on a card. Quantities are phrases here, so they wrap instead of shrinking. */
export function Figures({ figures, columns }: { figures: Figure[]; columns?: number }) {
  return (
    <Card style={styles.figures}>
      <Grid columns={columns ?? figures.length}>
        {figures.map((figure) => (
          <SmallFigure key={figure.label} {...figure} />
        ))}
      </Grid>
    </Card>
  );
}

const styles = StyleSheet.create({
  insight: { flexGrow: 1, flexDirection: 'row', gap: 12, padding: 12 },
  texts: { flex: 1 },
  figures: { paddingVertical: 12 },
});
