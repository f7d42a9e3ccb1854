import { type Identifier, sameId } from '@/domain/identifier';

export interface ListSelection<Id> {
  selectedIds: readonly Id[];
  setSelection: (ids: Id[]) => void;
  /**
   * The checkboxes appear on a long press and disappear with the last selected row. Meanwhile a press selects
   * a row instead of opening it.
   */
  isByLongPress?: boolean;
}

type Listed<Id> = readonly { id: Id }[];

/**
 * The selection for a list's rows, perhaps including some that are no longer listed. It stays the same object
 * while further rows load, so that existing ones aren't rerendered. The compiler needs a directive, since it
 * skips hooks that don't call others.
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
