import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { IconButton } from '../IconButton';
import { Text } from '../Text';

// A browser has no gesture that pulls a list down.
export const canPull = Platform.OS !== 'web';

interface ListHeadProps {
  summary?: string;
  isRefreshing: boolean;
  onRefresh: () => void;
  children?: ReactNode;
}

/** The screen's own head, over the line that counts the rows. */
export function ListHead({ summary, isRefreshing, onRefresh, children }: ListHeadProps) {
  return (
    <>
      {children ? <View style={styles.head}>{children}</View> : null}
      <View style={[styles.line, Boolean(summary) && styles.filled]}>
        <Text preset="bodySmall" color="medium" aria-live="polite" style={styles.summary}>
          {summary}
        </Text>
        {!canPull && (
          <IconButton
            icon="refresh"
            label="Refresh"
            size={20}
            color="primary"
            onPress={onRefresh}
            isBusy={isRefreshing}
          />
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  head: { gap: 8, paddingHorizontal: 16, paddingTop: 16 },
  line: { flexDirection: 'row', alignItems: 'center', minHeight: 12, paddingLeft: 16, paddingRight: 8 },
  filled: { minHeight: 32 },
  summary: { flex: 1, paddingVertical: 4 },
});
