import type { ComponentProps, ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { FailedReload } from '@/hooks/data/failedReload';
import { DetailsLayout } from '../details/DetailsSection';
import { ViewAllBar } from '../details/ViewAllBar';
import { ChoicesFailed, ChoicesLoading } from '../fields/FieldStatus';
import { TabBar, type TabBarProps } from '../tabs/TabBar';
import { type Action, ActionBar } from './ActionBar';
import { Sheet } from './Sheet';

interface DetailsSheetProps<Tab extends string> {
  title: string;
  /** The record's actions, such as printing. False entries are skipped. */
  actions?: readonly (Action | false | undefined)[];
  /** Buttons that replace the actions. */
  footer?: ReactNode;
  /** Shows above the buttons why those for bookings are disabled, with a retry. */
  failedReload?: FailedReload | null;
  /** A bar above the record that links to its list. */
  viewAll?: ComponentProps<typeof ViewAllBar> | false;
  /** With tabs, the children are the selected tab's content. */
  tabs?: TabBarProps<Tab>;
  /** The children scroll themselves, like lists, and fill the sheet. */
  isFixed?: boolean;
  /** Something is being saved, so the sheet can't be closed. */
  isBusy?: boolean;
  /** A tap beside the sheet doesn't close it, since something was typed. */
  isFirm?: boolean;
  /** Shown beside the title. */
  right?: ReactNode;
  onClose: () => void;
  children: ReactNode;
}

/** The details of a record: head, sections and actions. Only mount it while it is open. */
export function DetailsSheet<Tab extends string>(props: DetailsSheetProps<Tab>) {
  const { actions = [], footer, failedReload, viewAll, tabs, isFixed, children, ...frame } = props;
  const offered = actions.filter((action) => action !== false && action !== undefined);
  const buttons = offered.length > 0 ? <ActionBar actions={offered} /> : footer;
  return (
    <Sheet
      {...frame}
      maxWidth={880}
      // With full height, so that the tabs don't move when their content changes.
      isFixed={isFixed || Boolean(tabs)}
      top={viewAll && <ViewAllBar {...viewAll} />}
      footer={
        buttons && (
          <View style={styles.footer}>
            {failedReload?.isRetrying && <ChoicesLoading text="Loading..." />}
            {failedReload && !failedReload.isRetrying && (
              <ChoicesFailed text={failedReload.message} onRetry={failedReload.retry} />
            )}
            <View style={styles.buttons}>{buttons}</View>
          </View>
        )
      }
    >
      {tabs && <TabBar {...tabs} />}
      {isFixed ? (
        children
      ) : tabs ? (
        <ScrollView key={tabs.value} contentContainerStyle={styles.tab} keyboardShouldPersistTaps="handled">
          <DetailsLayout>{children}</DetailsLayout>
        </ScrollView>
      ) : (
        <DetailsLayout>{children}</DetailsLayout>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  tab: { padding: 16 },
  footer: { flex: 1 },
  buttons: { flexDirection: 'row', gap: 12 },
});
