import { useState } from 'react';
import { NetworkError } from '@/components/ui/screen/NetworkError';
import { Sheet } from '@/components/ui/sheets/Sheet';
import { refreshSession } from '@/stores/session/refreshSession';
import { useAuthStore } from '@/stores/session/useAuthStore';

/** Whether the business's tax and currency are loaded. Nothing may be sold before. */
export const useHasSettings = () => useAuthStore(({ tenant }) => !tenant?.isStandIn);

/** Shown instead of a form for sales. */
export function MissingSettingsSheet({ title, onClose }: { title: string; onClose: () => void }) {
  const [isAsking, setIsAsking] = useState(false);

  async function askAgain() {
    setIsAsking(true);
    await refreshSession();
    setIsAsking(false);
  }

  return (
    <Sheet title={title} onClose={onClose}>
      <NetworkError
        variant="refused"
        title="Business Settings Missing"
        message="The business's settings are still missing. Nothing can be sold until its tax and currency are known."
        onRetry={askAgain}
        isLoading={isAsking}
      />
    </Sheet>
  );
}
