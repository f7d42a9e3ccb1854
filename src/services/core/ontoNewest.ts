import type { Identifier } from '@/domain/identifier';
import { ServiceError } from '@/utils/failures/failures';
import { readAllPages } from './listPage';

function failAsNotSent(failure: unknown): never {
  if (!(failure instanceof ServiceError)) throw failure;
  throw new ServiceError(failure.message, failure.networkCode, failure.status, 'notSent');
}

/**
 * For an edit that has to carry the whole record, its balance too. What the edit leaves as it was on opening takes the
 * value that the service has now, or it would undo a payment that was booked meanwhile.
 *
 * @param readPage of the list that holds the record
 */
export async function ontoNewest<Row extends { id: Identifier }, Edit extends object>(
  edit: Edit,
  opened: Row,
  readPage: Parameters<typeof readAllPages<Row>>[0],
): Promise<Edit & Pick<Row, 'id'>> {
  const rows = await readAllPages(readPage).catch(failAsNotSent);
  // Of a record that has gone, the service's refusal tells.
  const newest = rows.find(({ id }) => id === opened.id) ?? opened;
  const untouched = Object.entries(edit)
    .filter(([name, value]) => name in opened && value === opened[name as keyof Row])
    .map(([name]) => [name, newest[name as keyof Row]]);
  return { ...edit, ...Object.fromEntries(untouched), id: opened.id };
}
