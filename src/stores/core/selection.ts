import { type Identifier, sameId } from '@/domain/identifier';

/** The actions for selecting a list's rows, based on a function that changes the selection. */
export function selectionActions<Id extends Identifier>(change: (next: (ticked: Id[]) => Id[]) => void) {
  return {
    toggleRow: (id: Id) =>
      change((ticked) => {
        const others = ticked.filter((other) => !sameId(other, id));
        return others.length < ticked.length ? others : [...ticked, id];
      }),
    setSelection: (ids: Id[]) => change(() => ids),
    /** Selects the given rows, or none if as many are already selected. */
    selectAll: (ids: Id[]) => change((ticked) => (ticked.length === ids.length ? [] : ids)),
    clearSelection: () => change(() => []),
  };
}
