import { fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { holdForLeaving } from '@/stores/core/holds';
import { renderPiece } from '@/testing/renderPiece';
import { PressGuard } from './PressGuard';

test('right after a layer has gone by itself nothing takes a press', async () => {
  await renderPiece(
    <PressGuard>
      <Text>Till</Text>
    </PressGuard>,
  );
  const touch = { nativeEvent: { pageX: 0, pageY: 0 } };
  const isTaken = (): unknown => fireEvent(screen.getByText('Till'), 'startShouldSetResponderCapture', touch);
  expect(isTaken()).toBe(false);
  holdForLeaving();
  expect(isTaken()).toBe(true);
});
