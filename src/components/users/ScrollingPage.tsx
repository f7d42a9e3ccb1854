import { type ComponentProps, type Ref, useState } from 'react';
import { KeyboardAvoidingView, RefreshControl, ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { canPull } from '@/components/ui/list/ListHead';
import { Page } from '@/components/ui/screen/Page';
import { useTheme } from '@/hooks/ui/useTheme';

interface ScrollingPageProps extends ComponentProps<typeof Page> {
  /** The most that the content takes of a wide window. */
  maxWidth: number;
  /** Loads the content anew, and never fails. */
  onRefresh?: () => Promise<unknown>;
  scrollRef?: Ref<ScrollView>;
}

/** A page of cards in one column, clear of the keyboard. */
export function ScrollingPage(props: ScrollingPageProps) {
  const { maxWidth, onRefresh, scrollRef, actions = [], children, ...page } = props;
  const { colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const [isRefreshing, setIsRefreshing] = useState(false);

  async function handleRefresh() {
    setIsRefreshing(true);
    await onRefresh?.();
    setIsRefreshing(false);
  }

  const button = { icon: 'refresh', label: 'Refresh', color: 'primary' } as const;
  const pull = (
    <RefreshControl
      refreshing={isRefreshing}
      onRefresh={handleRefresh}
      tintColor={colors.primary}
      colors={[colors.primary]}
    />
  );
  return (
    <Page
      {...page}
      actions={[
        onRefresh && !canPull && { ...button, onPress: handleRefresh, isBusy: isRefreshing },
        ...actions,
      ]}
    >
      <KeyboardAvoidingView behavior="padding" style={styles.fill}>
        <ScrollView
          ref={scrollRef}
          keyboardShouldPersistTaps="handled"
          refreshControl={onRefresh && canPull ? pull : undefined}
          contentContainerStyle={[styles.content, { maxWidth, paddingBottom: 24 + bottom }]}
        >
          {children}
        </ScrollView>
      </KeyboardAvoidingView>
    </Page>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flexGrow: 1, width: '100%', alignSelf: 'center', gap: 16, padding: 16 },
});
