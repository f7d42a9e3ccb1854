import './wrappingRows';
import { configure } from '@testing-library/react-native';
import { useOverlays } from '@/stores/ui/overlays';
import { endSessionScope } from '@/utils/sessionScope';

// A busy machine renders slowly, so the timeout is generous.
configure({ asyncUtilTimeout: 20_000 });

// The last test's sheet may still be closing, which would prevent another from opening as on an iPhone.
beforeEach(() => useOverlays.setState({ isMoving: false }));

// Pending work of the last test would otherwise continue in the next file, or without its environment.
afterAll(() => {
  endSessionScope();
  jest.useRealTimers();
  return new Promise(requestAnimationFrame);
});
