import type { Identifier } from '@/domain/identifier';
import type { RowAction } from './RowActions';

export interface ListSelection {
  ids: readonly Identifier[];
  onChange: (ids: string[]) => void;
  /** The boxes come with a long press and go with the last tick. In between, a press ticks and opens nothing. */
  isByLongPress?: boolean;
  /** What the bar that comes with a long press offers for the ticked rows. */
  actions?: readonly RowAction[];
}

export type Ticks = ReturnType<typeof ticksOf>;

/** What a selection means for the rows that are listed. It may also hold rows that no longer are. */
export function ticksOf(
  { ids, onChange, isByLongPress = false }: ListSelection,
  rows: readonly { id: Identifier }[],
) {
  const ticked = new Set(ids.map(String));
  const has = (id: Identifier) => ticked.has(String(id));
  const isAll = rows.length > 0 && rows.every(({ id }) => has(id));
  return {
    count: ticked.size,
    isByLongPress,
    hasBoxes: !isByLongPress || ticked.size > 0,
    isAll,
    has,
    toggle: (id: Identifier) =>
      onChange(has(id) ? [...ticked].filter((other) => other !== String(id)) : [...ticked, String(id)]),
    toggleAll: () => onChange(isAll ? [] : rows.map(({ id }) => String(id))),
    clear: () => onChange([]),
  };
}
