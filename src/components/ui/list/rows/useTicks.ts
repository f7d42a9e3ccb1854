import { type Identifier, sameId } from '@/domain/identifier';
import type { RowAction } from '../RowActions';

export interface ListSelection<Id> {
  selectedIds: readonly Id[];
  setSelection: (ids: Id[]) => void;
  /** The boxes come with a long press and go with the last tick. In between, a press ticks and opens nothing. */
  isByLongPress?: boolean;
  /** What the bar that comes with a long press offers for the ticked rows. */
  actions?: readonly RowAction[];
}

type Listed<Id> = readonly { id: Id }[];

/**
 * What a selection means for a list's rows. It may also hold rows that no longer are listed. It stays the same while
 * further rows come, so that those before them aren't drawn anew. The compiler has to be asked: it passes over a hook that
 * calls no other.
 */
export function useTicks<Id extends Identifier>(selection: ListSelection<Id> | undefined) {
  'use memo';
  if (!selection) return undefined;
  const { selectedIds, setSelection, isByLongPress = false } = selection;
  const ticked = new Set(selectedIds.map(String));
  const has = (id: Id) => ticked.has(String(id));
  const hasAll = (rows: Listed<Id>) => rows.length > 0 && rows.every(({ id }) => has(id));
  return {
    count: ticked.size,
    isByLongPress,
    hasBoxes: !isByLongPress || ticked.size > 0,
    has,
    hasAll,
    toggle: (id: Id) =>
      setSelection(has(id) ? selectedIds.filter((other) => !sameId(other, id)) : [...selectedIds, id]),
    toggleAll: (rows: Listed<Id>) => setSelection(hasAll(rows) ? [] : rows.map(({ id }) => id)),
    clear: () => setSelection([]),
  };
}

export type Ticks<Id extends Identifier = never> = NonNullable<ReturnType<typeof useTicks<Id>>>;
