import { useState } from 'react';
import { useReloadWhenInDoubt } from './forms/useReloadWhenInDoubt';
import { useFailureToast } from './useFailureToast';
import { useLoad } from './useLoad';

/**
 * The record that a sheet was opened with. After a change that may have gone through it is read anew, so that the
 * sheet itself shows whether it did.
 *
 * @param opensStale the record comes from a list that may be out of date, and is read anew at once
 */
export function useReadAnewInDoubt<Row extends { id: string }>(
  record: Row,
  read: () => Promise<Row | null>,
  fallback: string,
  opensStale = false,
) {
  const [isInDoubt, setIsInDoubt] = useState(opensStale);
  useReloadWhenInDoubt(() => setIsInDoubt(true));
  const { data, failure, isLoading } = useLoad(isInDoubt ? record.id : null, read, fallback);
  // Else the old figures would pass for proof that nothing was booked.
  useFailureToast(failure, true);
  return {
    record: data ?? record,
    /** It is being read anew, or couldn't be: nothing may be booked on it. */
    isStale: isLoading || failure !== null,
  };
}
