interface Numbered {
  page: number;
  refresh: () => Promise<void>;
  goToPage: (page: number) => Promise<void>;
}

/** For a numbered list with the newest rows first: a refresh leads to the first page, where what is new stands. */
export function newestInSight<List extends Numbered>(list: List): List {
  return list.page === 1 ? list : { ...list, refresh: () => list.goToPage(1) };
}
