interface Numbered {
  page: number;
  refresh: () => Promise<void>;
  goToPage: (page: number) => Promise<void>;
}

/** For a numbered list sorted by newest: a refresh goes to the first page, where new rows appear. */
export function newestInSight<List extends Numbered>(list: List): List {
  return list.page === 1 ? list : { ...list, refresh: () => list.goToPage(1) };
}
