import type { ComponentProps, ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Unread } from '@/hooks/data/unread';
import { DetailsLayout } from '../details/DetailsSection';
import { ViewAllBar } from '../details/ViewAllBar';
import { ChoicesFailed, ChoicesLoading } from '../fields/FieldStatus';
import { TabBar, type TabBarProps } from '../tabs/TabBar';
import { type Action, ActionBar } from './ActionBar';
import { Sheet } from './Sheet';

interface DetailsSheetProps<Tab extends string> {
  title: string;
  /** What can be done with the record, such as printing it. What is false is passed over. */
  actions?: readonly (Action | false | undefined)[];
  /** Buttons in place of the actions. */
  footer?: ReactNode;
  /** Says above the buttons why those that book on the record are dead, and offers another try. */
  unread?: Unread | null;
  /** A bar above the record that leads to its list. */
  viewAll?: ComponentProps<typeof ViewAllBar> | false;
  /** The children are then those of the chosen tab. */
  tabs?: TabBarProps<Tab>;
  /** The children scroll themselves, as a list does, and get all the room. */
  isFixed?: boolean;
  /** Something is being saved: the sheet can't be closed over it. */
  isBusy?: boolean;
  /** A tap beside the sheet doesn't close it, for something has been typed. */
  isFirm?: boolean;
  /** Stands beside the title. */
  right?: ReactNode;
  onClose: () => void;
  children: ReactNode;
}

/** One record in full: its head, its sections, its actions. Mount it only while it is open. */
export function DetailsSheet<Tab extends string>(props: DetailsSheetProps<Tab>) {
  const { actions = [], footer, unread, viewAll, tabs, isFixed, children, ...frame } = props;
  const offered = actions.filter((action) => action !== false && action !== undefined);
  const buttons = offered.length > 0 ? <ActionBar actions={offered} /> : footer;
  return (
    <Sheet
      {...frame}
      maxWidth={880}
      // At its full height, so that the tabs stay where they are whatever they show.
      isFixed={isFixed || Boolean(tabs)}
      top={viewAll && <ViewAllBar {...viewAll} />}
      footer={
        buttons && (
          <View style={styles.footer}>
            {unread?.isReading && <ChoicesLoading text="Loading..." />}
            {unread && !unread.isReading && <ChoicesFailed text={unread.message} onRetry={unread.retry} />}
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
