import { type ReactNode, useState } from 'react';
import { RefreshControl, ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

interface ScrollingContentProps {
  /** Lets it be pulled down. Never fails. */
  onRefresh?: () => Promise<unknown>;
  children: ReactNode;
}

/** One column that scrolls, for a screen or a tab that is no list. */
export function ScrollingContent({ onRefresh, children }: ScrollingContentProps) {
  const { bottom } = useSafeAreaInsets();
  const [isRefreshing, setIsRefreshing] = useState(false);
  async function refresh() {
    setIsRefreshing(true);
    await onRefresh?.();
    setIsRefreshing(false);
  }
  return (
    <ScrollView
      contentContainerStyle={[styles.column, { paddingBottom: 24 + bottom }]}
      refreshControl={onRefresh && <RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  column: { flexGrow: 1, alignSelf: 'center', width: '100%', maxWidth: 1200, gap: 12, padding: 16 },
});
