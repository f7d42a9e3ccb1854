import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { DeviceEventEmitter, Keyboard, KeyboardAvoidingView, Platform } from 'react-native';
import { alert, openDialog } from '@/stores/ui/overlays';
import { renderPiece } from '@/testing/renderPiece';
import { Button } from '../Button';
import { AfterOtherLayers } from './AfterOtherLayers';
import { Sheet } from './Sheet';

afterEach(() => jest.restoreAllMocks());

test('on Android a sheet stands above the keyboard, and a question in front of it puts the keyboard away', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  await renderPiece(
    <Sheet title="Payment" onClose={jest.fn()}>
      {null}
    </Sheet>,
  );
  const room = screen.UNSAFE_getByType(KeyboardAvoidingView).findByType('View' as never);
  await act(async () => {
    room.props.onLayout({ persist() {}, nativeEvent: { layout: { y: 0, height: 844 } } });
    DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { screenY: 544 } });
  });
  expect(room).toHaveStyle({ paddingBottom: 300 });

  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  act(() => void alert('Not enough stock'));
  expect(dismiss).toHaveBeenCalled();
  act(() => openDialog()?.answer(true));
});

function Till() {
  const [isSelling, setIsSelling] = useState(true);
  const [hasNews, setHasNews] = useState(false);
  return (
    <>
      {isSelling && (
        <Sheet title="Sale" onClose={() => setIsSelling(false)}>
          <Button title="Push" onPress={() => setHasNews(true)} />
        </Sheet>
      )}
      {hasNews && (
        <AfterOtherLayers>
          <Sheet title="News" onClose={jest.fn()}>
            {null}
          </Sheet>
        </AfterOtherLayers>
      )}
    </>
  );
}

test('a sheet that opens by itself waits until the open one has left the screen', async () => {
  await renderPiece(<Till />);
  fireEvent.press(screen.getByRole('button', { name: 'Push' }));
  expect(screen.queryByText('News', { includeHiddenElements: true })).toBeNull();

  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Close' })));
  expect(screen.queryByText('News', { includeHiddenElements: true })).toBeNull();
  expect(await screen.findByText('News')).toBeOnTheScreen();
});
