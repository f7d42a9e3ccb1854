import { LockView } from '@/components/ui/screen/LockView';
import { Page } from '@/components/ui/screen/Page';
import { useGoBack } from '@/hooks/ui/useGoBack';

export const ADMIN_PANEL = '/(screens)/admin';

interface LockedPageProps {
  title: string;
  /** The action that the user may not perform. */
  deed: string;
}

/** Shown instead of administration screens to users who open one by its address but may not use it. */
export function LockedPage({ title, deed }: LockedPageProps) {
  return (
    <Page title={title} parent={ADMIN_PANEL}>
      <LockView text={`You don't have permission to ${deed}.`} onBack={useGoBack(ADMIN_PANEL)} />
    </Page>
  );
}
