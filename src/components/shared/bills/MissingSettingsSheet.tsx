import { useState } from 'react';
import { Button } from '@/components/ui/Button';
import { NetworkError } from '@/components/ui/screen/NetworkError';
import { Sheet } from '@/components/ui/sheets/Sheet';
import { hasSettings } from '@/domain/session/session';
import { refreshSession } from '@/stores/session/refreshSession';
import { useAuthStore } from '@/stores/session/useAuthStore';

/** Whether a form for sales can be shown. */
export const useHasSettings = () => useAuthStore(({ tenant }) => hasSettings(tenant));

const MISSING_TEXT =
  "The business's settings are still missing. Nothing can be sold until its tax and currency are known.";
const REFUSED_TEXT =
  "The service doesn't show the business's settings. You can sell without them: no tax is charged, and amounts read ₦.";

/** Shown instead of a form for sales. */
export function MissingSettingsSheet({ title, onClose }: { title: string; onClose: () => void }) {
  const [isAsking, setIsAsking] = useState(false);
  const isRefused = useAuthStore(({ tenant }) => tenant?.standIn === 'refused');
  const sellWithoutTax = useAuthStore((state) => state.sellWithoutTax);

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
        message={isRefused ? REFUSED_TEXT : MISSING_TEXT}
        onRetry={askAgain}
        isLoading={isAsking}
      >
        {isRefused && (
          <Button kind="outline" title="Sell Without Tax" disabled={isAsking} onPress={sellWithoutTax} />
        )}
      </NetworkError>
    </Sheet>
  );
}
