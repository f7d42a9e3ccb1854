import type { ReactNode } from 'react';
import type { Identifier } from '@/domain/identifier';
import type { PagedListState } from '@/hooks/data/lists/usePagedList';
import type { LoadFailure } from '@/utils/failures/loadFailure';
import type { figureText } from '@/utils/values/texts';
import type { Column, Sort } from './columns';
import type { ListToolsProps } from './ListTools';
import type { PageBarOptions } from './pages/PageBar';
import type { RowAction } from './RowActions';
import type { ListSelection } from './rows/useTicks';

/** Rows that come all at once, as from `useLoad`. */
interface WholeList<Row> {
  rows: readonly Row[];
  /** The answer is there, even if it holds no rows. */
  isCurrent: boolean;
  failure: LoadFailure | null;
  isLoading: boolean;
  isRefreshing: boolean;
  refresh: () => unknown;
}

interface ListTexts {
  loading: string;
  /** On the button that asks for the next page. */
  more: string;
  loadingMore: string;
  /** Under the last row of an endless list; may be empty. */
  end: string;
}

export interface PagedListProps<Row extends { id: Identifier }> {
  /** What `usePagedList` answers; a screen that narrows the loaded rows itself puts its own in their place. */
  list: PagedListState<Row> | WholeList<Row>;
  /** What the rows are, in small letters and the plural. */
  noun: string;
  /** What a row is called. */
  nameOf: (row: Row) => string;
  /** Stands above the rows and scrolls away with them. It stays while the list loads, is empty or has failed. */
  head?: ReactNode;
  /** How much of the list is shown. */
  summary?: string;
  /** What stands over the rows of their sums: told with their number when another search or period is answered. */
  figures?: readonly Parameters<typeof figureText>[0][];
  /** Stand at the right of the summary. A list with a period has them beside it, in its toolbar. */
  tools?: ListToolsProps;
  /** Stands there when nothing is found. */
  empty: ReactNode;
  /** In place of those that are made from the noun. */
  texts?: Partial<ListTexts>;

  /** What a card shows. Rows are numbered from 1, on through numbered pages. */
  card: (row: Row, number: number) => ReactNode;
  cardsPerRow?: number;
  /** What of it stands beside the actions: the figure that matters most. Without it they have a line of their own. */
  cardFoot?: (row: Row) => ReactNode;
  /** The table of a wide window. Without them there are cards at every width. */
  columns?: readonly Column<Row>[];
  /** What the table's tallest row needs: rows of one height spare the list a second layout of each page that comes. */
  rowHeight?: number;
  sort?: Sort;

  /** Without it, rows don't answer a press. */
  onOpen?: (row: Row) => void;
  /** What can be done with a row, in both forms. */
  actions?: (row: Row) => readonly RowAction[];
  /** How many actions the table keeps room for. */
  mostActions?: number;
  /** Cards show the names of their actions beside the pictures. */
  hasActionLabels?: boolean;
  /** Gives the rows boxes to tick. A paged list is one as it stands. */
  selection?: ListSelection<Row['id']>;

  /** How a list with numbered pages shows them. */
  pageBar?: PageBarOptions;
  /** The row to bring into sight and to frame. */
  highlighted?: Identifier | null;
  /** Room at the end, for what floats over it. */
  endSpace?: number;
}

/** What a card and a row of the table have in common. */
export interface RowFrame {
  name: string;
  actions?: readonly RowAction[];
  isHighlighted: boolean;
  /** None while rows have no boxes to tick. */
  tick?: { isTicked: boolean; onPress: () => void };
  onPress?: () => void;
  onLongPress?: () => void;
}
