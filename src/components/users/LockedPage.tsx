import { type Href, useRouter } from 'expo-router';
import { LockView } from '@/components/ui/screen/LockView';
import { Page } from '@/components/ui/screen/Page';

export const ADMIN_PANEL = '/(screens)/admin';

interface LockedPageProps {
  title: string;
  /** The action that the user may not perform. */
  deed: string;
  backTo?: Href;
}

/** Shown instead of administration screens that the user can reach but may not use. */
export function LockedPage({ title, deed, backTo = ADMIN_PANEL }: LockedPageProps) {
  const router = useRouter();
  return (
    <Page title={title} backTo={backTo}>
      <LockView text={`You don't have permission to ${deed}.`} onBack={() => router.dismissTo(backTo)} />
    </Page>
  );
}
