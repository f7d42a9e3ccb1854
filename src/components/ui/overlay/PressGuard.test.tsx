import { fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { blockForLeaving } from '@/stores/ui/blocks';
import { renderPiece } from '@/testing/renderPiece';
import { Chip } from '../fields/choices/Chip';
import { PressGuard } from './PressGuard';

/** A view as phones report it. */
const button = (y: number) => ({
  textContent: 'Save',
  isConnected: true,
  getBoundingClientRect: () => ({ x: 0, y, height: 48 }),
});

const touchAt = (y: number, target = button(y)) => ({ target, nativeEvent: { pageX: 0, pageY: y } });

const isTaken = (y: number, target?: ReturnType<typeof button>): unknown =>
  fireEvent(screen.getByText('Till'), 'startShouldSetResponderCapture', touchAt(y, target));

beforeEach(async () => {
  jest.useFakeTimers();
  await renderPiece(
    <PressGuard>
      <Text>Till</Text>
      <Chip label="Cash" isChosen={false} onPress={jest.fn()} />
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

test('a chip that has moved under the finger is told from the one that was pressed', () => {
  const { id } = screen.getByRole('radio', { name: 'Cash' }).props;
  const row = button(100);
  const chip = () => ({
    ...button(100),
    id,
    parentElement: row,
    getBoundingClientRect: () => ({ x: 0, y: 100, height: 36 }),
  });
  const pressed = chip();
  fireEvent(screen.getByText('Till'), 'touchEndCapture', touchAt(100, pressed));
  expect(isTaken(100, chip())).toBe(false);
  pressed.getBoundingClientRect = () => ({ x: -60, y: 100, height: 36 });
  expect([isTaken(100, pressed), isTaken(100, chip())]).toEqual([false, true]);
});
