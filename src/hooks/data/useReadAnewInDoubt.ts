import { useState } from 'react';
import { useReloadWhenInDoubt } from './forms/useReloadWhenInDoubt';
import { useFailureToast } from './useFailureToast';
import { useLoad } from './useLoad';

/**
 * The record that a sheet was opened with. After a change that may have gone through it is read anew, so that the
 * sheet itself shows whether it did.
 */
export function useReadAnewInDoubt<Row extends { id: string }>(
  record: Row,
  read: () => Promise<Row | null>,
  fallback: string,
): Row {
  const [isInDoubt, setIsInDoubt] = useState(false);
  useReloadWhenInDoubt(() => setIsInDoubt(true));
  const { data, failure } = useLoad(isInDoubt ? record.id : null, read, fallback);
  // Else the old figures would pass for proof that nothing was booked.
  useFailureToast(failure, true);
  return data ?? record;
}
