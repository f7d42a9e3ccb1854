import type { ReactNode } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { ModernAnimatedCard } from './ModernAnimatedCard';

/** The layout of the screens before the sign-in: a centred card that scrolls and avoids the keyboard. */
export function AuthFrame({ children }: { children: ReactNode }) {
  const isWide = useWideWindow();
  const { top, bottom } = useSafeAreaInsets();
  return (
    <KeyboardAvoidingView style={styles.fill} behavior="padding">
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[
          styles.column,
          { paddingTop: top + 24, paddingBottom: bottom + 24, paddingHorizontal: isWide ? 40 : 20 },
        ]}
      >
        <ModernAnimatedCard delay={200}>{children}</ModernAnimatedCard>
      </ScrollView>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  column: { flexGrow: 1, justifyContent: 'center' },
});
