import { renderHook } from '@testing-library/react-native';
import { useOverlays } from '@/stores/ui/overlays';
import { useHeldForNews } from './useHeldForNews';

test('presses wait once a notice above them has gone, but not when it opens with them', () => {
  const areHeld = () => useOverlays.getState().arePressesBlocked;
  const { rerender } = renderHook(useHeldForNews, { initialProps: true });
  expect(areHeld()).toBe(false);
  rerender(false);
  expect(areHeld()).toBe(true);
});
