import type { ComponentProps, ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { DetailsLayout } from '../details/DetailsSection';
import { ViewAllBar } from '../details/ViewAllBar';
import { TabBar, type TabBarProps } from '../tabs/TabBar';
import { type Action, ActionBar } from './ActionBar';
import { Sheet } from './Sheet';

interface DetailsSheetProps<Tab extends string> {
  title: string;
  /** The record's actions, such as printing. False entries are skipped. */
  actions?: readonly (Action | false | undefined)[];
  /** Buttons that replace the actions. */
  footer?: ReactNode;
  /** A bar above the record that links to its list. */
  viewAll?: ComponentProps<typeof ViewAllBar> | false;
  /** With tabs, the children are the selected tab's content. */
  tabs?: TabBarProps<Tab>;
  /** The children scroll themselves, like lists, and fill the sheet. */
  isFixed?: boolean;
  /** The height in wide windows, if there is room and the sheet is fixed or has tabs. */
  maxHeight?: number;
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
  const { actions = [], footer, viewAll, tabs, isFixed, children, ...frame } = props;
  const offered = actions.filter((action) => action !== false && action !== undefined);
  const buttons = offered.length > 0 ? <ActionBar actions={offered} /> : footer;
  return (
    <Sheet
      {...frame}
      maxWidth={880}
      // Always equally high, so that the buttons don't move when another tab is chosen.
      isFixed={isFixed || Boolean(tabs)}
      top={viewAll && <ViewAllBar {...viewAll} />}
      footer={buttons}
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

const styles = StyleSheet.create({ tab: { padding: 16 } });
