import type { PagedListState } from './useList';

type Unticked = Pick<PagedListState<never>, 'searchField' | 'refresh' | 'clearSelection'>;

/** For a list whose selection only applies to the current rows: loading others clears it. */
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
