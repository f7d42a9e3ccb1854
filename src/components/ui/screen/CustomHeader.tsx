import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import { typography } from '@/theme/typography';
import { IconButton } from '../IconButton';
import { ScreenTitle } from './ScreenTitle';

interface CustomHeaderProps {
  title: string;
  onBackPress: () => void;
  rightElement?: ReactNode;
  showBackButton?: boolean;
}

/** The header of a stand-alone screen. */
export function CustomHeader({ title, onBackPress, rightElement, showBackButton = true }: CustomHeaderProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.row, { borderBottomColor: colors.border }]}>
      {showBackButton && (
        <IconButton
          icon="arrow-back"
          label="Go back"
          color="primary"
          onPress={onBackPress}
          style={styles.back}
        />
      )}
      <ScreenTitle title={title} numberOfLines={2} style={styles.title} />
      {rightElement ?? <View style={styles.nothing} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderBottomWidth: 1,
  },
  // The arrow's touch target is wider than the arrow, which is 16 points from the edge.
  back: { marginLeft: -10, marginRight: -2 },
  title: { flex: 1, fontSize: typography.sizes.lg, fontWeight: typography.weights.semibold },
  nothing: { width: 40 },
});
