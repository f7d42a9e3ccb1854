import { act, fireEvent, screen } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { Button } from '@/components/ui/Button';
import { hideToasts, showToast } from '@/stores/ui/overlays';
import { renderPiece } from '@/testing/renderPiece';
import { Banner } from './Banner';
import { useBanner } from './useBanner';

const speak = jest.mocked(AccessibilityInfo.announceForAccessibilityWithOptions);

function Till() {
  const { formAlert, showAlert } = useBanner();
  return (
    <>
      {formAlert && <Banner {...formAlert} />}
      <Button title="Fail" onPress={() => showAlert('error', 'Out of stock')} />
      {['100', '200'].map((code) => (
        <Button
          key={code}
          title={`Scan ${code}`}
          onPress={() => showAlert('warning', `No ${code}`, { scanned: code })}
        />
      ))}
    </>
  );
}

test('a failure that a toast has told is not told again by the banner', async () => {
  await renderPiece(<Till />);
  speak.mockClear();
  act(() => showToast('Out of stock', 'error'));
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Fail' })));
  expect(speak).toHaveBeenCalledTimes(1);
  act(() => hideToasts());
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Fail' })));
  expect(speak).toHaveBeenCalledTimes(2);
});

test('of several codes that were not found, each is told once', async () => {
  await renderPiece(<Till />);
  speak.mockClear();
  for (const code of ['100', '200'])
    await act(async () => fireEvent.press(screen.getByRole('button', { name: `Scan ${code}` })));
  expect(screen.getByText('No 100')).toBeOnTheScreen();
  expect(speak.mock.calls.map(([text]) => text)).toEqual(['No 100', 'No 200']);
});
