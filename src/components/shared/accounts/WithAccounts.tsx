import { createContext, type ReactNode, use } from 'react';
import { ChoicesFailed, ChoicesLoading } from '@/components/ui/fields/FieldStatus';
import { ACCOUNTS_NOT_LOADED, BALANCES_NOT_RENEWED } from '@/domain/accounts/accountChoice';
import { useAccounts } from '@/hooks/accounts/useAccounts';

interface WithAccountsProps {
  failedText?: string;
  children?: ReactNode;
}

/** Nested ones leave loading and errors to the outermost one. */
const IsSaid = createContext(false);

/**
 * Shows its children once the accounts are loaded, otherwise a loading or error message. Failed loads must
 * not look like missing accounts, nor old balances like current ones.
 */
export function WithAccounts({ failedText = ACCOUNTS_NOT_LOADED, children }: WithAccountsProps) {
  const { accountSummary, isSummaryStale, loading, fetchAccountSummary } = useAccounts();
  const isSaid = use(IsSaid);
  const isMissing = !accountSummary || (isSummaryStale && !isSaid);
  const text = accountSummary ? BALANCES_NOT_RENEWED : failedText;
  return (
    <>
      {isMissing && loading && <ChoicesLoading text="Loading accounts..." />}
      {isMissing && !loading && <ChoicesFailed text={text} retryText="Retry" onRetry={fetchAccountSummary} />}
      {accountSummary && <IsSaid value>{children}</IsSaid>}
    </>
  );
}
