import { type ComponentProps, useState } from 'react';
import { KeyboardAvoidingView } from 'react-native';
import { layoutStyles } from '@/theme/layoutStyles';
import { canPull } from '../list/ListHead';
import { Page } from './Page';
import { ScrollingContent, type ScrollingContentProps } from './ScrollingContent';

/** A scrolling page that avoids the keyboard. Without pull-to-refresh, it has a refresh button. */
export function ScrollingPage(props: ComponentProps<typeof Page> & ScrollingContentProps) {
  const { maxWidth, onRefresh, scrollRef, actions = [], children, ...page } = props;
  const [isBusy, setIsBusy] = useState(false);

  async function onPress() {
    setIsBusy(true);
    await onRefresh?.();
    setIsBusy(false);
  }

  const refresh = { icon: 'refresh', label: 'Refresh', onPress, isBusy } as const;
  return (
    <Page {...page} actions={[onRefresh && !canPull && refresh, ...actions]}>
      <KeyboardAvoidingView behavior="padding" style={layoutStyles.flex1}>
        <ScrollingContent
          maxWidth={maxWidth}
          scrollRef={scrollRef}
          onRefresh={canPull ? onRefresh : undefined}
        >
          {children}
        </ScrollingContent>
      </KeyboardAvoidingView>
    </Page>
  );
}
