import { type Identifier, sameId } from '@/domain/identifier';

/** The actions on the ticked rows of a list, given the way to change them. */
export function selectionActions<Id extends Identifier>(change: (next: (ticked: Id[]) => Id[]) => void) {
  return {
    toggleRow: (id: Id) =>
      change((ticked) => {
        const others = ticked.filter((other) => !sameId(other, id));
        return others.length < ticked.length ? others : [...ticked, id];
      }),
    setSelection: (ids: Id[]) => change(() => ids),
    /** Ticks the given rows, or none when as many are ticked already. */
    selectAll: (ids: Id[]) => change((ticked) => (ticked.length === ids.length ? [] : ids)),
    clearSelection: () => change(() => []),
  };
}
