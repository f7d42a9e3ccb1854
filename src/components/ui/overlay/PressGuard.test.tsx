import { fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { holdPresses } from '@/stores/core/overlays';
import { renderPiece } from '@/testing/renderPiece';
import { PressGuard } from './PressGuard';

test('right after a layer has come or gone nothing takes a press', async () => {
  await renderPiece(
    <PressGuard>
      <Text>Till</Text>
    </PressGuard>,
  );
  const touch = { nativeEvent: { pageX: 0, pageY: 0 } };
  const isTaken = (): unknown => fireEvent(screen.getByText('Till'), 'startShouldSetResponderCapture', touch);
  expect(isTaken()).toBe(false);
  holdPresses(400);
  expect(isTaken()).toBe(true);
});
