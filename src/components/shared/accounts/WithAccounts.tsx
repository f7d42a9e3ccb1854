import type { ReactNode } from 'react';
import { ChoicesFailed, ChoicesLoading } from '@/components/ui/fields/FieldStatus';
import { ACCOUNTS_NOT_LOADED } from '@/domain/accounts/accountChoice';
import { useAccounts } from '@/hooks/accounts/useAccounts';

interface WithAccountsProps {
  failedText?: string;
  children?: ReactNode;
}

/** Draws what needs the accounts once they are there. Accounts that couldn't be loaded never look like none. */
export function WithAccounts({ failedText = ACCOUNTS_NOT_LOADED, children }: WithAccountsProps) {
  const { accountSummary, loading, fetchAccountSummary } = useAccounts();
  if (accountSummary) return children;
  if (loading) return <ChoicesLoading text="Loading accounts..." />;
  return <ChoicesFailed text={failedText} retryText="Retry" onRetry={fetchAccountSummary} />;
}
