import { act, fireEvent, screen, within } from '@testing-library/react-native';
import { useState } from 'react';
import { Modal, Platform, View } from 'react-native';
import { LayerContext, useBehindLayers, useLayer } from '@/hooks/ui/useLayer';
import { alert, hideToasts, openDialog, showToast } from '@/stores/ui/overlays';
import { renderPiece } from '@/testing/renderPiece';
import { Button } from '../Button';
import { Sheet } from '../sheets/Sheet';
import { Layer } from './Layer';
import { OverlayHost } from './OverlayHost';

afterEach(() => jest.restoreAllMocks());

/** Like the quick-create forms: a screen that is a layer, with the form's sheet inside. */
function FormScreen({ onClose }: { onClose: () => void }) {
  return (
    <LayerContext value={useLayer({ isBare: true })}>
      <Sheet title="New Sale" onClose={onClose}>
        {null}
      </Sheet>
      <OverlayHost />
    </LayerContext>
  );
}

function App() {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button title="Create" onPress={() => setIsOpen(true)} />
      {isOpen && <FormScreen onClose={() => setIsOpen(false)} />}
    </>
  );
}

test('on Android a question lies over the form that asks it, however often the form is opened', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  await renderPiece(<App />);
  for (let opening = 0; opening < 2; opening += 1) {
    fireEvent.press(screen.getByRole('button', { name: 'Create' }));
    act(() => void alert('Send again?'));
    const sheet = within(screen.UNSAFE_getByType(Modal) as never);
    expect(sheet.getByText('Send again?')).toBeTruthy();
    act(() => openDialog()?.answer(true));
    fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  }
});

function Behind() {
  return (
    <View {...useBehindLayers()}>
      <Button title="Create" onPress={() => {}} />
    </View>
  );
}

test('on Android a screen reader finds nothing behind a menu, nor behind a question over that', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  await renderPiece(
    <View>
      <Behind />
      <Layer label="Menu" onDismiss={() => {}}>
        <Button title="Logout" onPress={() => {}} />
      </Layer>
    </View>,
  );
  const found = () => screen.getAllByRole('button').map((button) => button.props.accessibilityLabel);
  expect(found()).toEqual(['Logout']);
  act(() => void alert('Really?'));
  expect(found()).toEqual(['OK']);
  act(() => openDialog()?.answer(true));
  expect(found()).toEqual(['Logout']);
});

test('a message can only be closed once it has stopped moving, since it passes over other buttons', async () => {
  jest.useFakeTimers();
  await renderPiece(<App />);
  act(() => showToast('Sale saved'));
  for (const isLeft of [true, false]) {
    fireEvent.press(screen.getByRole('button', { name: 'Close message' }));
    await act(() => jest.advanceTimersByTimeAsync(1200));
    expect(screen.queryByText('Sale saved') !== null).toBe(isLeft);
  }
});

test('a message that a sheet draws anew is no news any more', async () => {
  jest.useFakeTimers();
  await renderPiece(<App />);
  const news = () => screen.UNSAFE_queryAllByProps({ role: 'alert' });
  act(() => showToast('Sale saved'));
  expect(news()).not.toEqual([]);
  await act(() => jest.advanceTimersByTimeAsync(1500));
  fireEvent.press(screen.getByRole('button', { name: 'Create' }));
  expect(screen.getByText('Sale saved')).toBeTruthy();
  expect(news()).toEqual([]);
  act(() => hideToasts());
});
