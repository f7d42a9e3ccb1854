/** The pages with a button of their own, in ascending order. */
export type PageNumbers = (page: number, lastPage: number) => number[];

const span = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index);

export const firstFive: PageNumbers = (_, lastPage) => span(1, Math.min(5, lastPage));

export const fiveAround: PageNumbers = (page, lastPage) => {
  const last = Math.min(lastPage, Math.max(1, page - 2) + 4);
  return span(Math.max(1, last - 4), last);
};

/** The first and last page, and the current one with its neighbours; all pages if there are few. */
export const endsAndNeighbours: PageNumbers = (page, lastPage) =>
  lastPage <= 7
    ? span(1, lastPage)
    : [1, ...span(Math.max(2, page - 1), Math.min(lastPage - 1, page + 1)), lastPage];
