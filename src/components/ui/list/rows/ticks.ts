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

export type Ticks<Id extends Identifier = never> = ReturnType<typeof ticksOf<Id>>;

/** What a selection means for the rows that are listed. It may also hold rows that no longer are. */
export function ticksOf<Id extends Identifier>(selection: ListSelection<Id>, rows: readonly { id: Id }[]) {
  const { selectedIds, setSelection, isByLongPress = false } = selection;
  const ticked = new Set(selectedIds.map(String));
  const has = (id: Id) => ticked.has(String(id));
  const isAll = rows.length > 0 && rows.every(({ id }) => has(id));
  return {
    count: ticked.size,
    isByLongPress,
    hasBoxes: !isByLongPress || ticked.size > 0,
    isAll,
    has,
    toggle: (id: Id) =>
      setSelection(has(id) ? selectedIds.filter((other) => !sameId(other, id)) : [...selectedIds, id]),
    toggleAll: () => setSelection(isAll ? [] : rows.map(({ id }) => id)),
    clear: () => setSelection([]),
  };
}
