import { act, fireEvent, screen } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { Button } from '@/components/ui/Button';
import { hideToasts, showToast } from '@/stores/ui/overlays';
import { renderPiece } from '@/testing/renderPiece';
import { Banner } from './Banner';
import { useBanner } from './useBanner';

function Till() {
  const { formAlert, showAlert } = useBanner();
  return (
    <>
      {formAlert && <Banner {...formAlert} />}
      <Button title="Fail" onPress={() => showAlert('error', 'Out of stock')} />
    </>
  );
}

test('a failure that a toast has told is not told again by the banner', async () => {
  const speak = jest.mocked(AccessibilityInfo.announceForAccessibilityWithOptions);
  await renderPiece(<Till />);
  speak.mockClear();
  act(() => showToast('Out of stock', 'error'));
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Fail' })));
  expect(speak).toHaveBeenCalledTimes(1);
  act(() => hideToasts());
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Fail' })));
  expect(speak).toHaveBeenCalledTimes(2);
});
