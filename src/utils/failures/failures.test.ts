import { classifyNetworkError, ServiceError } from './failures';

test.each([
  ['offline', 'offline'],
  ['timeout', 'timeout'],
  ['server_unreachable', 'server'],
  ['', null],
  [undefined, null],
  [new TypeError('Network request failed'), 'offline'],
  [new TypeError('Failed to fetch'), 'server'],
  [{ name: 'AbortError' }, 'timeout'],
  ['504 Gateway Timeout', 'timeout'],
  [new ServiceError('The server took too long to respond.', 'timeout'), 'timeout'],
  [new ServiceError('Anything', 'http_error', 503), 'server'],
  [new ServiceError('Anything', 'http_error', 504), 'timeout'],
  [new ServiceError('Failed to fetch products', 'unknown'), null],
  [new ServiceError('The network printer is offline', 'http_error', 400), null],
])('%s is sorted as %s', (failure, variant) => {
  expect(classifyNetworkError(failure)).toBe(variant);
});
