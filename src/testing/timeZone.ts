import { runInThisContext } from 'node:vm';

// The tests' own `process` is a copy; only the real one can move the clock to another time zone.
const { env } = runInThisContext('process') as NodeJS.Process;
const ownZone = env.TZ;

/** Moves the clock for what follows in a test file; without a zone, back to that of the machine. */
export function setTimeZone(zone = ownZone): void {
  if (zone === undefined) delete env.TZ;
  else env.TZ = zone;
}
