import { useEffect, useState } from 'react';
import { secureStorage } from '@/services/core/secureStorage';
import { localDay } from '@/utils/values/dates';

/**
 * When the user was last here, in words; none until it has been read. The visit that begins now is noted only
 * afterwards, for the next time.
 */
export function useLastLogin(): string | null {
  const [text, setText] = useState<string | null>(null);
  useEffect(() => {
    async function noteVisit() {
      const now = new Date();
      setText(lastLoginText(await secureStorage.getLastLogin(), now));
      await secureStorage.setLastLogin(now.toISOString());
    }
    // The storage logs its own failure; the line then keeps to the visit before.
    noteVisit().catch(() => undefined);
  }, []);
  return text;
}

function lastLoginText(stored: string | null, now: Date): string {
  const moment = new Date(stored ?? '');
  if (Number.isNaN(moment.getTime())) return 'First login';
  const clock = { hour: '2-digit', minute: '2-digit' } as const;
  return localDay(moment) === localDay(now)
    ? `Today at ${moment.toLocaleTimeString(undefined, clock)}`
    : moment.toLocaleString(undefined, { month: 'short', day: 'numeric', ...clock });
}
