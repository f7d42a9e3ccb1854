import { fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { holdPlace, holdPresses } from '@/stores/core/overlays';
import { renderPiece } from '@/testing/renderPiece';
import { PressGuard } from './PressGuard';

test('after a line has moved only its place takes no second press, after a layer nothing does', async () => {
  await renderPiece(
    <PressGuard>
      <Text>Till</Text>
    </PressGuard>,
  );
  const isTakenAt = (pageX: number, pageY: number): unknown =>
    fireEvent(screen.getByText('Till'), 'startShouldSetResponderCapture', { nativeEvent: { pageX, pageY } });

  expect(isTakenAt(300, 400)).toBe(false);
  holdPlace(400);
  expect([isTakenAt(310, 390), isTakenAt(300, 700), isTakenAt(300, 700)]).toEqual([true, false, false]);
  holdPresses(400);
  expect(isTakenAt(300, 700)).toBe(true);
});
