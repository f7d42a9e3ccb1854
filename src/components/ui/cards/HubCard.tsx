import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import type { Accent } from '@/theme/accents';
import type { IconName } from '@/theme/icons';
import { Icon } from '../Icon';
import { Text } from '../Text';
import { Card } from './Card';
import { IconBubble } from './IconBubble';

export interface HubCardProps {
  title: string;
  description: string;
  icon: IconName;
  iconColor?: Accent;
  onPress: () => void;
  /** Highlighted as the suggested choice. */
  isHighlighted?: boolean;
  /** Shown below the description. */
  children?: ReactNode;
}

/** A link to a part of the app: a row on phones, a tile in wide windows. */
export function HubCard(props: HubCardProps) {
  const { title, description, icon, iconColor, onPress, isHighlighted, children } = props;
  const { colors } = useTheme();
  const isTile = useWideWindow();
  return (
    <Card
      onPress={onPress}
      style={[
        isTile ? styles.tile : styles.row,
        isHighlighted && { borderWidth: 2, borderColor: colors.primary },
      ]}
    >
      <IconBubble icon={icon} color={iconColor} size={isTile ? 64 : 56} />
      <View style={[styles.texts, !isTile && styles.rest]}>
        <Text preset={isTile ? 'h3' : 'button'}>{title}</Text>
        <Text preset="bodySmall" color="medium">
          {description}
        </Text>
        {children}
      </View>
      {!isTile && <Icon name="chevron-forward" size={20} color={colors.medium} />}
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  tile: { flexGrow: 1, minHeight: 180, gap: 16, padding: 24 },
  texts: { gap: 4 },
  rest: { flex: 1 },
});
