import { reachable } from './reachable.web';

test.each([
  ['through forwarded ports', 'http://localhost:4010', 'localhost', '192.168.1.5'],
  ["in a phone's browser", 'http://192.168.1.5:4010', '192.168.1.5', '192.168.1.5'],
  ['in a release', 'http://192.168.1.5:4010', 'localhost', ''],
])('%s, the service is reached at %s', (_, reached, hostname, localHost) => {
  Object.assign(globalThis, { location: { hostname } });
  process.env.EXPO_PUBLIC_LOCAL_HOST = localHost;
  expect(reachable('http://192.168.1.5:4010')).toBe(reached);
});
