import type { PagedListState } from './useList';

type Unticked = Pick<PagedListState<never>, 'searchField' | 'refresh' | 'clearSelection'>;

/** For a list whose ticks belong to the rows that are there: what brings others takes the ticks away. */
export function unticking({ searchField, refresh, clearSelection }: Unticked) {
  const after =
    <Given extends unknown[], Answer>(action: (...given: Given) => Answer) =>
    (...given: Given) => {
      clearSelection();
      return action(...given);
    };
  return {
    searchField: {
      ...searchField,
      onChange: after(searchField.onChange),
      onSearch: after(searchField.onSearch),
    },
    refresh: after(refresh),
  };
}
