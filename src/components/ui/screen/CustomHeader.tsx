import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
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

/** The header of a stand-alone screen. Its buttons move below the title if they would break a word of it. */
export function CustomHeader({ title, onBackPress, rightElement, showBackButton = true }: CustomHeaderProps) {
  const { colors } = useTheme();
  const { fontScale } = useWindowDimensions();
  const longestWord = Math.max(...title.split(' ').map(({ length }) => length));
  return (
    <View style={[styles.row, { borderBottomColor: colors.border }]}>
      <View style={[styles.start, { flexBasis: ARROW_WIDTH + longestWord * LETTER_WIDTH * fontScale }]}>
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
      </View>
      {rightElement ?? <View style={styles.nothing} />}
    </View>
  );
}

const ARROW_WIDTH = 32;
const LETTER_WIDTH = 10.5;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderBottomWidth: 1,
  },
  start: { flexDirection: 'row', alignItems: 'center', flexGrow: 1, maxWidth: '100%' },
  // The arrow's touch target is wider than the arrow, which is 16 points from the edge.
  back: { marginLeft: -10, marginRight: -2 },
  title: { flex: 1, fontSize: typography.sizes.lg, fontWeight: typography.weights.semibold },
  nothing: { width: 40 },
});
