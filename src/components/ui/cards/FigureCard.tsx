import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAccent } from '@/hooks/ui/useAccent';
import { useTheme } from '@/hooks/ui/useTheme';
import type { Accent } from '@/theme/accents';
import type { IconName } from '@/theme/icons';
import { figureText } from '@/utils/values/texts';
import { Text } from '../Text';
import { Card } from './Card';
import { FittingFigure } from './FittingFigure';
import { IconBubble } from './IconBubble';

interface FigureCardProps {
  title: string;
  /** Undefined while loading. */
  value: string | undefined;
  icon?: IconName;
  /** For the icon. */
  color?: Accent;
  valueColor?: Accent;
  /** A smaller line below the value. */
  note?: string;
  /** Shown at the right end of the title's line. */
  corner?: ReactNode;
  /** Shown below the note. */
  children?: ReactNode;
  /** Outlined in the icon's colour. */
  isHighlighted?: boolean;
  onPress?: () => void;
}

/** One figure with its title. */
export function FigureCard(props: FigureCardProps) {
  const { title, value, icon, color, valueColor = 'text', note, corner, children, onPress } = props;
  const { colors } = useTheme();
  const { ink } = useAccent(valueColor);
  const outline = useAccent(color ?? 'primary').color;
  return (
    <Card
      label={figureText({ label: title, value: value ?? 'loading', note })}
      onPress={onPress}
      style={[styles.card, props.isHighlighted && { borderColor: outline, borderWidth: 2 }]}
    >
      {/* So that screen readers read the value first. */}
      <View style={styles.figure}>
        {value === undefined ? (
          <View style={[styles.nothing, { backgroundColor: colors.light }]} />
        ) : (
          <FittingFigure value={value} color={ink} />
        )}
        <View style={styles.title}>
          {icon && <IconBubble icon={icon} color={color} size={24} />}
          <Text preset="caption" color="medium" style={styles.words}>
            {title}
          </Text>
          {corner}
        </View>
      </View>
      {note ? (
        <Text preset="caption" color="medium">
          {note}
        </Text>
      ) : null}
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { flexGrow: 1, padding: 12 },
  figure: { flexDirection: 'column-reverse', gap: 4 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  words: { flex: 1 },
  nothing: { width: '60%', height: 24, marginVertical: 4, borderRadius: 8 },
});
