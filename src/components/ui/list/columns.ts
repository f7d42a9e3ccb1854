import type { ReactNode } from 'react';
import { boldWidth } from '@/theme/boldWidth';
import { textPresets } from '@/theme/textPresets';
import { sumOf } from '@/utils/values/numbers';

export interface Column<Row> {
  title: string;
  /** In points, with the gap to the next column. A column without it takes the free width. */
  width?: number;
  /** Its part of the free width, on top of its own. */
  share?: number;
  /** What a column of money shows: see `moneyColumn`. */
  amount?: { of: (row: Row) => number; textOf: (row: Row) => string };
  /** Amounts and counts stand at the right. */
  align?: 'center' | 'right';
  /** What a press on the title sorts by. */
  sortKey?: string;
  /** The most that a text may take; without it, as many as it needs. */
  lines?: number;
  /** As on a card: the eye lands on the name, not on the code. */
  look?: 'name' | 'code';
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
  /** What the table has to fill. */
  room: number;
  /** What the columns of money need: see `roomForMoney`. */
  moneyWidth: number;
  actionCount: number;
  hasTicks: boolean;
  rowHeight: number;
}

/** Works the widths out once, for the titles and all rows. */
export function layOutTable<Row>(given: readonly Column<Row>[], options: TableOptions): TableLayout<Row> {
  const { room, moneyWidth, actionCount, hasTicks, rowHeight } = options;
  // Where no column asks for the free width, all grow in proportion.
  const widthOf = ({ amount, width }: Column<Row>) => (amount ? moneyWidth : width);
  const isClaimed = given.some((column) => !widthOf(column) || column.share);
  const columns = given.map((column) => {
    const { share } = column;
    const width = widthOf(column);
    const flexGrow = share ?? (width ? (isClaimed ? 0 : width) : 1);
    return { ...column, place: { width: width ?? LEAST_FREE_WIDTH, flexGrow } };
  });
  const actionsWidth = actionCount > 0 ? Math.max(actionCount, 1.5) * TARGET + 8 : 0;
  const start = ROW_PADDING.paddingLeft + (hasTicks ? TARGET : 0);
  const end = actionsWidth + ROW_PADDING.paddingRight;
  const needed = start + sumOf(columns, widthIn) + end;
  const width = needed > room ? widenToEdges(columns, start, end, room) : needed;
  return { columns, actionsWidth, rowHeight, width };
}

interface Placed {
  place: { width: number };
}

const widthIn = ({ place }: Placed) => place.width;

/**
 * A table that scrolls sideways shows whole columns at its start and at its end: an amount that is cut looks like a
 * smaller one. The columns in sight at the start take what is left beside them, those behind them what the end needs.
 */
function widenToEdges(columns: readonly Placed[], start: number, end: number, room: number): number {
  const edges = () => columns.map((_, index) => start + sumOf(columns.slice(0, index + 1), widthIn));
  const inSight = edges().filter((edge) => edge <= room - end).length;
  const [first, behind] = [columns.slice(0, inSight), columns.slice(inSight)];
  widen(first, room - end - start - sumOf(first, widthIn));

  const scrolled = start + sumOf(columns, widthIn) + end - room;
  // The gap before the first column in sight stays in sight, too.
  const stop = edges().find((edge) => edge - CELL_GAP >= scrolled);
  const atEnd = stop === undefined ? scrolled : stop - CELL_GAP;
  widen(behind, atEnd - scrolled);
  return atEnd + room;
}

function widen(columns: readonly Placed[], by: number) {
  for (const { place } of columns) place.width += by / columns.length;
}

const CELL_GAP = 16;
/** The titles of these columns need it. */
const LEAST_MONEY_WIDTH = 108;

/** What a table's longest amount of money needs, with the gap to the next column. All such columns are equally wide. */
export function roomForMoney<Row>(columns: readonly Column<Row>[], rows: readonly Row[]): number {
  const widths = columns.map(({ amount }) => {
    const [first, ...others] = amount ? rows : [];
    if (!amount || first === undefined) return 0;
    const size = (row: Row) => Math.abs(amount.of(row));
    // Writing them all would take long.
    const largest = others.reduce((most, row) => (size(row) > size(most) ? row : most), first);
    return boldWidth(amount.textOf(largest), textPresets.bodySmall.fontSize);
  });
  return Math.max(LEAST_MONEY_WIDTH, ...widths.map((width) => width + CELL_GAP));
}
