import type { PageBarOptions } from '@/components/ui/list/pages/PageBar';

/** The pagination options for users and activities. */
export const PAGE_BAR: PageBarOptions = {
  sizes: [10, 25, 50, 100],
  pageText: ({ page, lastPage }) => `${page} of ${lastPage}`,
  needsPages: true,
};
