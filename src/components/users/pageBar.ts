import type { PageBarOptions } from '@/components/ui/list/pages/PageBar';

/** How the lists of users and of activities show their pages. */
export const PAGE_BAR: PageBarOptions = {
  sizes: [10, 25, 50, 100],
  pageText: ({ page, lastPage }) => `${page} of ${lastPage}`,
  needsPages: true,
};
