import { fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { renderPiece } from '@/testing/renderPiece';
import { NumberField } from './NumberField';

/** Keeps numbers and never more than ten, as the lines of a sale do. */
function Counter() {
  const [count, setCount] = useState(3);
  const change = (_: string, number: number | null) => number !== null && setCount(Math.min(number, 10));
  return <NumberField label="Count" value={count} onChange={change} />;
}

// The frame's colour glides for a while after the focus has moved.
beforeEach(() => jest.useFakeTimers());

test('what is typed stays until the field is left, and what is no number until it is mended', async () => {
  await renderPiece(<Counter />);
  const field = screen.getByLabelText('Count');
  const type = (text: string) => fireEvent.changeText(field, text);

  fireEvent(field, 'focus');
  type('1,250.');
  expect(field).toHaveDisplayValue('1,250.');
  fireEvent(field, 'blur');
  expect(field).toHaveDisplayValue('10');

  fireEvent(field, 'focus');
  type('1,5');
  expect(screen.queryByText('Enter a number')).toBeNull();
  fireEvent(field, 'blur');
  expect(field).toHaveDisplayValue('1,5');
  expect(screen.getByText('Enter a number')).toBeVisible();

  type('1.5');
  fireEvent(field, 'blur');
  expect(field).toHaveDisplayValue('1.5');
  expect(screen.queryByText('Enter a number')).toBeNull();
});
