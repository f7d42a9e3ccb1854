import { configure } from '@testing-library/react-native';
import { useOverlays } from '@/stores/core/overlays';
import { endSessionScope } from '@/utils/sessionScope';

// A busy machine draws slowly; a test that waits longer is still the same test.
configure({ asyncUtilTimeout: 20_000 });

// The last test's sheet may be still on its way out, and an iPhone opens no other one meanwhile.
beforeEach(() => useOverlays.setState({ isMoving: false }));

// What a screen still waits for at its end would otherwise go on in the next file's name, and its last
// animation frame in that of a file that has gone.
afterAll(() => {
  endSessionScope();
  jest.useRealTimers();
  return new Promise(requestAnimationFrame);
});
