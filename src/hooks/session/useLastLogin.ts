import { useEffect, useState } from 'react';
import { useToday } from '@/hooks/ui/useToday';
import { secureStorage } from '@/services/core/secureStorage';
import { localDay } from '@/utils/values/dates';

/**
 * When the user was last here, as text; null until it is loaded. The current visit is only stored afterwards,
 * for the next time.
 */
export function useLastLogin(): string | null {
  const [stored, setStored] = useState<string | null>(null);
  const today = useToday();
  useEffect(() => {
    async function noteVisit() {
      const now = new Date().toISOString();
      setStored((await secureStorage.getLastLogin()) ?? '');
      await secureStorage.setLastLogin(now);
    }
    // The storage logs its errors; the text then refers to the visit before.
    noteVisit().catch(() => undefined);
  }, []);
  return stored === null ? null : lastLoginText(stored, today);
}

function lastLoginText(stored: string, today: string): string {
  const moment = new Date(stored);
  if (Number.isNaN(moment.getTime())) return 'First login';
  const clock = { hour: '2-digit', minute: '2-digit' } as const;
  return localDay(moment) === today
    ? `Today at ${moment.toLocaleTimeString(undefined, clock)}`
    : moment.toLocaleString(undefined, { month: 'short', day: 'numeric', ...clock });
}
