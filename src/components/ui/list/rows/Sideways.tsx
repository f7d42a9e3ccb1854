import { createContext, type ReactNode, use, useState } from 'react';
import { Animated, StyleSheet, View, type ViewProps } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import { HAS_NATIVE_DRIVER } from '@/theme/motion';
import { ROW_PADDING } from '../columns';

interface Pins {
  room: number;
  /** What keeps a view at the left, and one at the right end, where it is while the table moves. */
  left: Animated.Value;
  right: Animated.AnimatedSubtraction<number>;
}

const Pin = createContext<Pins | null>(null);

interface SidewaysProps {
  /** What the content needs, and what there is. */
  width: number;
  room: number;
  children: ReactNode;
}

/** Lets a table that is wider than its room scroll sideways as one, titles and rows. */
export function Sideways({ width: needed, room, children }: SidewaysProps) {
  const [offset] = useState(() => new Animated.Value(0));
  // In whole points, or what lies under the pinned cells would show as a fleck at their edge.
  const width = Math.ceil(needed);
  const isWider = width > room;
  const pins = { room, left: offset, right: Animated.subtract(offset, width - room) };
  return (
    <Animated.ScrollView
      horizontal
      scrollEnabled={isWider}
      bounces={false}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={1}
      onScroll={Animated.event([{ nativeEvent: { contentOffset: { x: offset } } }], {
        useNativeDriver: HAS_NATIVE_DRIVER,
      })}
      contentContainerStyle={{ width: isWider ? width : '100%' }}
    >
      <Pin value={isWider ? pins : null}>{children}</Pin>
    </Animated.ScrollView>
  );
}

interface BesideRowsProps extends Pick<ViewProps, 'style' | 'onLayout' | 'children'> {
  isInTable: boolean;
}

/**
 * What scrolls up and down with the rows and is none of them. It stays in sight while they move sideways, and in a table,
 * which may hold nothing but rows, it is a row of one cell to assistive technology.
 */
export function BesideRows({ isInTable, children, ...view }: BesideRowsProps) {
  const pin = use(Pin);
  return (
    <View role={isInTable ? 'row' : undefined} {...view}>
      <Animated.View
        role={isInTable ? 'cell' : undefined}
        style={[styles.cell, pin && { width: pin.room, transform: [{ translateX: pin.left }] }]}
      >
        {children}
      </Animated.View>
    </View>
  );
}

interface RowEndProps extends Pick<ViewProps, 'role' | 'children'> {
  width: number;
  /** What the row's other cells go under. */
  color: string;
}

/** The last cell of a row, with its actions: it stays in sight while the others move sideways. */
export function RowEnd({ width, color, role, children }: RowEndProps) {
  const { colors } = useTheme();
  const pin = use(Pin);
  return (
    <Animated.View
      role={role}
      style={[
        styles.end,
        { width: width + ROW_PADDING.paddingRight },
        pin && [
          styles.pinned,
          { backgroundColor: color, borderColor: colors.medium, transform: [{ translateX: pin.right }] },
        ],
      ]}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  cell: { flexGrow: 1 },
  // From the left, so that the same action stands in the same place in every row.
  end: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignSelf: 'stretch',
    alignItems: 'center',
    alignContent: 'center',
    marginRight: -ROW_PADDING.paddingRight,
  },
  // Tells that more lies beneath.
  pinned: { borderLeftWidth: 1 },
});
