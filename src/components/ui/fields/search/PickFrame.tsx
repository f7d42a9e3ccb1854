import { Fragment, type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { Identifier } from '@/domain/identifier';
import { useKeyboardUp } from '@/hooks/ui/useKeyboard';
import { useTheme } from '@/hooks/ui/useTheme';
import { useShortWindow } from '@/hooks/ui/useWideWindow';
import type { IconName } from '@/theme/icons';
import { foundText } from '@/utils/values/texts';
import { Button } from '../../Button';
import { Text } from '../../Text';
import { Told } from '../../Told';
import { Field } from '../Field';
import { ChoicesFailed, ChoicesLoading } from '../FieldStatus';
import { ChosenCard, RecordRow, type RecordTexts } from './RecordRow';

/** What every search that ends in a choice is given, wherever its records come from. */
export interface PickProps<Item> {
  /** What is searched for, in small letters and the plural. */
  noun: string;
  placeholder: string;
  /** Above the field; without one the placeholder says it all. */
  label?: string;
  icon?: IconName;
  error?: string;
  readOnly?: boolean;
  describe: (item: Item) => RecordTexts;
  /** A row of the host's own, with controls, in place of the plain one. `done` empties the search. */
  renderRow?: (item: Item, done: () => void) => ReactNode;
  /** A plain row was pressed. */
  onPick?: (item: Item) => void;
  /** Shown as a card under the field. */
  chosen?: Item | null;
  onRemove?: () => void;
  /** Offers to create what wasn't found. */
  onCreate?: (text: string) => void;
  /** Stands under that offer. */
  createNote?: string;
  /** Above the rows: "Found 3 suppliers". */
  countText?: (count: number) => string;
  /** In place of "No customers found". */
  emptyText?: string;
}

/** What a search has come to. */
interface Found<Item> {
  text: string;
  /** Missing until there is an answer: only an answer can say that there is nothing. */
  items: readonly Item[] | undefined;
  failure?: string | null;
  /** There while some are still to come. */
  more?: { show: () => void; isBusy: boolean };
  waitingText: string;
  retry: () => void;
  done: () => void;
}

interface PickFrameProps<Item> {
  pick: PickProps<Item>;
  /** Null while nothing is searched for. */
  found: Found<Item> | null;
  /** The search field. */
  children: ReactNode;
}

/** A search field with its matches and the chosen record under it. */
export function PickFrame<Item extends { id: Identifier }>({ pick, found, children }: PickFrameProps<Item>) {
  const { label, noun, error, chosen, describe, readOnly, onRemove } = pick;
  return (
    <Field label={label ?? ''} isLabelHidden={!label} error={error}>
      <View style={styles.parts}>
        {children}
        <Told question={found?.text ?? ''} text={found ? matchesText(noun, found) : ''} />
        {found && !readOnly && <Panel key={found.text} pick={pick} found={found} />}
        {chosen && <ChosenCard {...describe(chosen)} onRemove={readOnly ? undefined : onRemove} />}
      </View>
    </Field>
  );
}

const matchesText = (noun: string, { items, more }: Found<unknown>) =>
  items && withRest(foundText(noun, items.length), more);

/** Never lets the first matches pass for all of them. */
const withRest = (text: string, more: unknown) => (more ? `${text}, and more` : text);

/** What stands above and below the matches at the till, the fullest of their hosts. */
const TILL_FURNITURE = 414;

/** A phone's keyboard takes the room that there is without it. */
function useMatchesHeight(): number {
  const { height } = useWindowDimensions();
  const least = useShortWindow() ? 210 : 300;
  return useKeyboardUp() ? least : Math.max(least, height - TILL_FURNITURE);
}

/** Rows with controls of their own are slow to draw: they come a few at a time, as the user scrolls towards them. */
function Panel<Item extends { id: Identifier }>({
  pick,
  found,
}: {
  pick: PickProps<Item>;
  found: Found<Item>;
}) {
  const { colors } = useTheme();
  const batch = useShortWindow() ? 3 : 5;
  const maxHeight = useMatchesHeight();
  const [drawn, setDrawn] = useState(pick.renderRow ? batch : Number.POSITIVE_INFINITY);
  const drawAhead = (heightLeft: number) => {
    if (heightLeft < 2 * maxHeight && drawn < (found.items?.length ?? 0)) setDrawn(drawn + batch);
  };
  return (
    <ScrollView
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={100}
      onScroll={({ nativeEvent }) => drawAhead(nativeEvent.contentSize.height - nativeEvent.contentOffset.y)}
      onContentSizeChange={(_width, height) => drawAhead(height)}
      style={[styles.panel, { maxHeight, backgroundColor: colors.cardBg, borderColor: colors.border }]}
    >
      <Matches pick={pick} found={found} drawn={drawn} />
    </ScrollView>
  );
}

function Matches<Item extends { id: Identifier }>(props: {
  pick: PickProps<Item>;
  found: Found<Item>;
  drawn: number;
}) {
  const { noun, describe, renderRow, onPick, onCreate, createNote, countText } = props.pick;
  const { text, items, failure, more, waitingText, retry, done } = props.found;
  if (!items?.length) {
    if (failure) return <ChoicesFailed text={failure} onRetry={retry} />;
    if (!items) return <ChoicesLoading text={waitingText} />;
    return onCreate && text ? (
      <>
        <Button kind="link" icon="add" title={`Create "${text}"`} onPress={() => onCreate(text)} />
        {createNote && (
          <Text preset="caption" color="medium" style={styles.createNote}>
            {createNote}
          </Text>
        )}
      </>
    ) : (
      <Text preset="bodySmall" color="medium" style={styles.nothing}>
        {props.pick.emptyText ?? `No ${noun} found`}
      </Text>
    );
  }
  const choose = (item: Item) => {
    done();
    onPick?.(item);
  };
  return (
    <>
      {countText && (
        <Text preset="caption" color="medium" style={styles.count}>
          {withRest(countText(items.length), more)}
        </Text>
      )}
      {items.slice(0, props.drawn).map((item, index) => (
        <Fragment key={item.id}>
          {renderRow ? (
            renderRow(item, done)
          ) : (
            <RecordRow {...describe(item)} isFirst={index === 0} onPress={() => choose(item)} />
          )}
        </Fragment>
      ))}
      {more && props.drawn >= items.length && (
        <>
          {failure && <ChoicesFailed text={failure} onRetry={more.show} />}
          {!failure && <Button kind="link" title="Show More" isBusy={more.isBusy} onPress={more.show} />}
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  parts: { gap: 8 },
  panel: { flexGrow: 0, borderWidth: 1, borderRadius: 12 },
  createNote: { paddingHorizontal: 16, paddingBottom: 12, textAlign: 'center' },
  nothing: { padding: 16 },
  count: { paddingHorizontal: 16, paddingTop: 8 },
});
