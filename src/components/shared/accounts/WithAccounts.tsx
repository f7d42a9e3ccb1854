import { createContext, type ReactNode, use } from 'react';
import { ChoicesFailed, ChoicesLoading } from '@/components/ui/fields/FieldStatus';
import { ACCOUNTS_NOT_LOADED, BALANCES_NOT_RENEWED } from '@/domain/accounts/accountChoice';
import { useAccounts } from '@/hooks/accounts/useAccounts';

interface WithAccountsProps {
  failedText?: string;
  children?: ReactNode;
}

/** One that stands around others speaks for them. */
const IsSaid = createContext(false);

/**
 * Draws what needs the accounts once they are there. Accounts that couldn't be loaded never look like none, nor former
 * balances like those of now.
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
