import { type Named, namesOf } from '@/domain/shared/recordNames';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useLoad } from './useLoad';

/**
 * All records of a register, which the history of all shows by name. Until they are loaded, it has those that
 * the register's list has already, and ids for the others.
 */
export function useNamedRecords<Row extends Named>(
  listed: readonly Row[],
  load: () => Promise<readonly Row[]>,
) {
  const { tenantId, subLocationId } = useSignedIn();
  const { data, failure, reload } = useLoad(`${tenantId} ${subLocationId}`, () => load());
  const rows = data ?? listed;
  const nameOf = namesOf(rows);
  return {
    rows,
    nameOf,
    failure: data ? null : failure,
    reload,
    /** For documents: the newest names or, if they can't be loaded, those on the screen. */
    loadNames: () => load().then(namesOf, (reason) => (rows.length > 0 ? nameOf : Promise.reject(reason))),
  };
}

export type NamedRecords<Row extends Named> = ReturnType<typeof useNamedRecords<Row>>;
