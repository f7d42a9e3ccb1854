import type { ComponentProps } from 'react';
import { KeyboardAvoidingView } from 'react-native';
import { layoutStyles } from '@/theme/layoutStyles';
import { Page } from './Page';
import { ScrollingContent, type ScrollingContentProps } from './ScrollingContent';

/** A scrolling page that avoids the keyboard. */
export function ScrollingPage(props: ComponentProps<typeof Page> & ScrollingContentProps) {
  const { maxWidth, onRefresh, scrollRef, children, ...page } = props;
  return (
    <Page {...page}>
      <KeyboardAvoidingView behavior="padding" style={layoutStyles.flex1}>
        <ScrollingContent maxWidth={maxWidth} scrollRef={scrollRef} onRefresh={onRefresh}>
          {children}
        </ScrollingContent>
      </KeyboardAvoidingView>
    </Page>
  );
}
