import type { ReactNode } from 'react';

export interface Column<Row> {
  title: string;
  /** In points, with the gap to the next column. A column without it takes the free width. */
  width?: number;
  /** Its part of the free width, on top of its own. */
  share?: number;
  /** Amounts and counts stand at the right. */
  align?: 'center' | 'right';
  /** What a press on the title sorts by. */
  sortKey?: string;
  /** Text, or a view for whatever needs more. */
  cell: (row: Row, number: number) => ReactNode;
}

export type SortOrder = 'asc' | 'desc';

export interface Sort {
  key?: string;
  order?: SortOrder;
  onChange: (key: string, order: SortOrder) => void;
}

export const NUMBER_COLUMN: Column<unknown> = {
  title: '#',
  width: 52,
  share: 0,
  cell: (_, number) => String(number),
};

export interface TableLayout<Row> {
  columns: readonly (Column<Row> & { place: { width: number; flexGrow: number } })[];
  /** 0 in a table without actions. */
  actionsWidth: number;
  rowHeight: number;
  /** With less room than this, the table scrolls sideways. */
  width: number;
}

export const ROW_PADDING = { paddingLeft: 16, paddingRight: 8 };
const LEAST_FREE_WIDTH = 120;
const TARGET = 44;

interface TableOptions {
  actionCount: number;
  hasTicks: boolean;
  rowHeight: number;
}

/** Works the widths out once, for the titles and all rows. */
export function layOutTable<Row>(given: readonly Column<Row>[], options: TableOptions): TableLayout<Row> {
  const { actionCount, hasTicks, rowHeight } = options;
  // Where no column asks for the free width, all grow in proportion.
  const isClaimed = given.some(({ width, share }) => !width || share);
  const columns = given.map((column) => {
    const { width, share } = column;
    const flexGrow = share ?? (width ? (isClaimed ? 0 : width) : 1);
    return { ...column, place: { width: width ?? LEAST_FREE_WIDTH, flexGrow } };
  });
  const actionsWidth = actionCount > 0 ? Math.max(actionCount, 1.5) * TARGET + 8 : 0;
  const frame = ROW_PADDING.paddingLeft + ROW_PADDING.paddingRight + (hasTicks ? TARGET : 0) + actionsWidth;
  const width = columns.reduce((sum, { place }) => sum + place.width, frame);
  return { columns, actionsWidth, rowHeight, width };
}
