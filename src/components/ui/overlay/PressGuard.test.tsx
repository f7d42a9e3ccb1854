import { fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { blockForLeaving } from '@/stores/core/blocks';
import { renderPiece } from '@/testing/renderPiece';
import { PressGuard } from './PressGuard';

/** A view as phones report it. */
const button = (y: number) => ({
  textContent: 'Save',
  isConnected: true,
  getBoundingClientRect: () => ({ x: 0, y, height: 48 }),
});

const touchAt = (y: number, target = button(y)) => ({ target, nativeEvent: { pageX: 0, pageY: y } });

const isTaken = (y: number): unknown =>
  fireEvent(screen.getByText('Till'), 'startShouldSetResponderCapture', touchAt(y));

beforeEach(async () => {
  jest.useFakeTimers();
  await renderPiece(
    <PressGuard>
      <Text>Till</Text>
    </PressGuard>,
  );
});
afterEach(() => jest.useRealTimers());

test('right after a layer has gone by itself nothing takes a press', () => {
  expect(isTaken(0)).toBe(false);
  blockForLeaving();
  expect(isTaken(0)).toBe(true);
  jest.advanceTimersByTime(1000);
  expect(isTaken(0)).toBe(false);
});

test('right after a form was sent, only the place of its button takes none, however long that took', () => {
  const save = button(700);
  fireEvent(screen.getByText('Till'), 'touchEndCapture', touchAt(700, save));
  jest.advanceTimersByTime(5000);
  save.isConnected = false;
  blockForLeaving(true);
  expect([isTaken(700), isTaken(100)]).toEqual([true, false]);
  jest.advanceTimersByTime(1000);
  expect(isTaken(700)).toBe(false);
});
