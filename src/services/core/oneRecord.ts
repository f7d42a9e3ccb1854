import { type Identifier, sameId } from '@/domain/identifier';
import { ServiceError, withMore } from '@/utils/failures/failures';
import { withinSession } from '@/utils/sessionScope';
import { isRecord, readRecord, readText } from '@/utils/values/records';
import { type Reading, read } from './client';

interface Wanted<Row> {
  /** Left out where the question names none, such as one for a barcode. */
  id?: Identifier;
  /** The names under which the service may send it. */
  as: string[];
  readRow: (value: unknown) => Row | null;
}

/**
 * The record in an answer: bare, in `data`, or under its own name. Null where the answer doesn't hold the one that is
 * wanted, as that to a change may.
 */
export function findOne<Row extends { id: Identifier }>(
  answer: unknown,
  { id, as: names, readRow }: Wanted<Row>,
): Row | null {
  const { data } = readRecord(answer);
  // From the inside out, since a wrapper may repeat the id.
  const places = [...[data, answer].flatMap((at) => names.map((name) => readRecord(at)[name])), data, answer];
  const rows = places.filter(isRecord).map(readRow);
  return rows.find((row) => row && (id === undefined ? readText(row.id) : sameId(row.id, id))) ?? null;
}

/**
 * The record in the answer to a question for it. Null where the answer is empty; anything else than the record is a
 * failure, or it would pass for one without a name or a price.
 */
export function oneIn<Row extends { id: Identifier }>(
  answer: unknown,
  { fallback, ...wanted }: Wanted<Row> & { fallback: string },
): Row | null {
  const found = findOne(answer, wanted);
  if (!found && !isEmpty(answer)) throw new ServiceError(fallback, 'unknown');
  return found;
}

/** Reads one record, as `oneIn` finds it. */
export async function readOne<Row extends { id: Identifier }>(
  path: string,
  { id, as, readRow, ...reading }: Wanted<Row> & Reading,
): Promise<Row | null> {
  return oneIn(await read(path, reading), { id, as, readRow, fallback: reading.fallback });
}

function isEmpty(answer: unknown): boolean {
  if (answer === null || answer === undefined || answer === '') return true;
  const besideTheRecord = ['success', 'message'];
  return (
    typeof answer === 'object' &&
    Object.entries(answer).every(([name, value]) => besideTheRecord.includes(name) || isEmpty(value))
  );
}

/** Ends the question for a record that has to be there: an empty answer fails in these words. */
export const needed =
  (message: string) =>
  <Row>(row: Row | null): Row => {
    if (row === null) throw new ServiceError(message, 'http_error', 404);
    return row;
  };

const NOTHING_SENT = 'Nothing was changed.';

/** Reads what a change rests on. Where that can't be had, the change surely wasn't sent, and the user reads so. */
export async function forChange<Answer>(reading: Promise<Answer | null>): Promise<Answer> {
  const answer = await withinSession(reading).catch((failure: unknown) => {
    if (!(failure instanceof ServiceError)) throw failure;
    const { message, networkCode, status } = failure;
    throw new ServiceError(withMore(message, NOTHING_SENT), networkCode, status, 'notSent');
  });
  if (answer === null)
    throw new ServiceError(`This record no longer exists. ${NOTHING_SENT}`, 'http_error', 404, 'notSent');
  return answer;
}
