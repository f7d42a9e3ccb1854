import { createContext, type ReactNode, useContext, useState } from 'react';
import { Animated, StyleSheet, View, type ViewProps } from 'react-native';
import { HAS_NATIVE_DRIVER } from '@/theme/motion';

const Pin = createContext<{ room: number; offset: Animated.Value } | null>(null);

interface SidewaysProps {
  /** What the content needs, and what there is. */
  width: number;
  room: number;
  children: ReactNode;
}

/** Lets a table that is wider than its room scroll sideways as one, titles and rows. */
export function Sideways({ width, room, children }: SidewaysProps) {
  const [offset] = useState(() => new Animated.Value(0));
  const isWider = width > room;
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
      <Pin value={isWider ? { room, offset } : null}>{children}</Pin>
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
  const pin = useContext(Pin);
  return (
    <View role={isInTable ? 'row' : undefined} {...view}>
      <Animated.View
        role={isInTable ? 'cell' : undefined}
        style={[styles.cell, pin && { width: pin.room, transform: [{ translateX: pin.offset }] }]}
      >
        {children}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ cell: { flexGrow: 1 } });
