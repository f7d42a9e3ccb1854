import { createContext, type ReactNode, use } from 'react';
import { ChoicesFailed, ChoicesLoading } from '@/components/ui/fields/FieldStatus';
import type { AccountKind } from '@/domain/accounts/account';
import { ACCOUNTS_NOT_LOADED, BALANCES_NOT_RENEWED } from '@/domain/accounts/accountChoice';
import { isLoaded } from '@/domain/accounts/loadedAccounts';
import { useAccounts } from '@/hooks/accounts/useAccounts';
import { useHeldForNews } from '@/hooks/ui/useHeldForNews';

interface WithAccountsProps {
  failedText?: string;
  /** For bills, which only need accounts of this kind, and show no balances. */
  billed?: AccountKind;
  children?: ReactNode;
}

/** Nested ones leave loading and errors to the outermost one. */
const IsSaid = createContext(false);

/**
 * Shows its children once the accounts are loaded, otherwise a loading or error message. Failed loads must
 * not look like missing accounts, nor old balances like current ones.
 */
export function WithAccounts({ failedText = ACCOUNTS_NOT_LOADED, billed, children }: WithAccountsProps) {
  const { accountSummary, loadedAccounts, loading, fetchAccountSummary } = useAccounts();
  const isSaid = use(IsSaid);
  const isThere = billed ? isLoaded(loadedAccounts, billed) : accountSummary !== null;
  const isStale = !billed && !isSaid && Object.values(loadedAccounts.readings).includes('stale');
  const isMissing = !isThere || isStale;
  useHeldForNews(isStale);
  const text = isThere ? BALANCES_NOT_RENEWED : failedText;
  return (
    <>
      {isMissing && loading && <ChoicesLoading text="Loading accounts..." />}
      {isMissing && !loading && <ChoicesFailed text={text} retryText="Retry" onRetry={fetchAccountSummary} />}
      {isThere && <IsSaid value>{children}</IsSaid>}
    </>
  );
}
