import { type Identifier, sameId } from '@/domain/identifier';
import { keepReceived } from '@/domain/received';
import { ServiceError } from '@/utils/failures/failures';
import { isRecord, readRecord, readText } from '@/utils/values/records';
import { type Reading, read } from './client';

interface Wanted<Row> {
  /** Omitted if the id isn't known, such as when searching for a barcode. */
  id?: Identifier;
  /** Its possible names in the response. */
  as: string[];
  readRow: (value: unknown) => Row | null;
  /** Fields that the service leaves out when they are empty: see `fillGaps` for all others. */
  optional?: readonly (keyof Row)[];
}

/**
 * The record in a response: the response itself, in `data`, or under its own name. Null if the response lacks
 * it, as those to changes may.
 */
export function findOne<Row extends { id: Identifier }>(
  answer: unknown,
  { id, as: names, readRow }: Wanted<Row>,
): Row | null {
  const { data } = readRecord(answer);
  // Innermost first, since a wrapper may have the same id.
  const places = [...[data, answer].flatMap((at) => names.map((name) => readRecord(at)[name])), data, answer];
  const rows = places.filter(isRecord).map(readRow);
  return rows.find((row) => row && (id === undefined ? readText(row.id) : sameId(row.id, id))) ?? null;
}

/**
 * The record in the response to a request for it. Null if the response is empty. Anything else throws: it
 * would look like a record without a name or a price.
 */
export function oneIn<Row extends { id: Identifier }>(
  answer: unknown,
  { fallback, readRow, ...wanted }: Wanted<Row> & { fallback: string },
): Row | null {
  const found = findOne(answer, {
    ...wanted,
    readRow(value) {
      const row = readRow(value);
      return row && keepReceived(value, row, wanted.optional);
    },
  });
  if (!found && !isEmpty(answer)) throw new ServiceError(fallback, 'unknown');
  return found;
}

/** Loads one record, see `oneIn`. */
export async function readOne<Row extends { id: Identifier }>(
  path: string,
  { id, as, readRow, optional, ...reading }: Wanted<Row> & Reading,
): Promise<Row | null> {
  const wanted = { id, as, readRow, optional, fallback: reading.fallback };
  return read(path, reading, async (answer) => oneIn(await answer, wanted));
}

function isEmpty(answer: unknown): boolean {
  if (answer === null || answer === undefined || answer === '') return true;
  const besideTheRecord = ['success', 'message'];
  return (
    typeof answer === 'object' &&
    Object.entries(answer).every(([name, value]) => besideTheRecord.includes(name) || isEmpty(value))
  );
}

/** For records that must exist: throws an error with this message if there is none. */
export const needed =
  (message: string) =>
  <Row>(row: Row | null): Row => {
    if (row === null) throw new ServiceError(message, 'http_error', 404);
    return row;
  };
