import { runInThisContext } from 'node:vm';

// In tests, `process` is a copy; only the real one can change the time zone.
const { env } = runInThisContext('process') as NodeJS.Process;
const ownZone = env.TZ;

/** Sets the time zone for the rest of a test file, or restores the machine's own. */
export function setTimeZone(zone = ownZone): void {
  if (zone === undefined) delete env.TZ;
  else env.TZ = zone;
}
