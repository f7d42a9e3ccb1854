import { setTimeZone } from '@/testing/timeZone';
import { upToNow } from './path';

afterEach(() => setTimeZone());

test.each([
  ['America/Los_Angeles', '2026-12-26', '2026-12-27'],
  ['America/Los_Angeles', '2026-12-25', '2026-12-25'],
  ['Africa/Lagos', '2026-12-27', '2026-12-27'],
  ['Pacific/Auckland', '2026-12-27', '2026-12-27'],
])('in %s, a period up to %s asks for all until %s', (zone, endDate, asked) => {
  setTimeZone(zone);
  const query = { startDate: '2026-12-01', endDate };
  expect(upToNow(query, new Date('2026-12-27T05:30:00Z'))).toEqual({ ...query, endDate: asked });
});
