import { fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Platform } from 'react-native';
import { renderPiece } from '@/testing/renderPiece';
import { MoneyField } from './MoneyField';
import { NumberField } from './NumberField';

/** Stores numbers up to ten, like the lines of a sale. */
function Capped() {
  const [count, setCount] = useState(3);
  const change = (_: string, number: number | null) => number !== null && setCount(Math.min(number, 10));
  return <NumberField label="Number" value={count} onChange={change} />;
}

function Amount() {
  const [text, setText] = useState('');
  return <MoneyField label="Number" value={text} onChange={setText} />;
}

const field = () => screen.getByLabelText('Number');
const type = (text: string) => fireEvent.changeText(field(), text);

// The frame's colour is still animated after the focus has moved.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.restoreAllMocks());

test('what is typed stays until the field is left, and what is no number until it is mended', async () => {
  await renderPiece(<Capped />);
  fireEvent(field(), 'focus');
  type('2.');
  expect(field()).toHaveDisplayValue('2.');
  fireEvent(field(), 'blur');
  expect(field()).toHaveDisplayValue('2');

  fireEvent(field(), 'focus');
  type('1,5');
  expect(screen.queryByText('Enter a number')).toBeNull();
  fireEvent(field(), 'blur');
  expect(field()).toHaveDisplayValue('1,5');
  expect(screen.getByText('Enter a number')).toBeVisible();

  type('1.5');
  fireEvent(field(), 'blur');
  expect(field()).toHaveDisplayValue('1.5');
  expect(screen.queryByText('Enter a number')).toBeNull();
});

test('what its owner corrects shows at once, also when the owner holds that value already', async () => {
  await renderPiece(<Capped />);
  fireEvent(field(), 'focus');
  for (const text of ['12', '105']) {
    type(text);
    expect(field()).toHaveDisplayValue('10');
  }
});

test('an amount takes two decimals and is written out when it is left', async () => {
  await renderPiece(<Amount />);
  type('1234.567');
  expect(field()).toHaveDisplayValue('1234.56');
  type('1234.5');
  fireEvent(field(), 'blur');
  expect(field()).toHaveDisplayValue('1,234.50');
});

test.each([
  ['the comma key of an iPhone enters a point, whatever its language', 'iPhone', '1.5', true, '1,250.'],
  ['a pasted comma stays', 'iPhone', '1,5', false, '1,250,'],
  ['a comma key stays one on an iPad, which also has a point', 'iPad', '1.5', true, '1,250,'],
  ['an iPad in a language with decimal commas takes it as a point', 'iPad', '1,5', true, '1,250.'],
  ['a comma key stays one on Android', 'Android', '1,5', true, '1,250,'],
])('%s', async (_, device, oneAndAHalf, isKey, shown) => {
  jest.spyOn(Number.prototype, 'toLocaleString').mockReturnValue(oneAndAHalf);
  if (Platform.OS === 'ios') jest.spyOn(Platform, 'isPad', 'get').mockReturnValue(device === 'iPad');
  if (device === 'Android') jest.replaceProperty(Platform, 'OS', 'android');
  await renderPiece(<Amount />);
  type('1,250');
  if (isKey) fireEvent(field(), 'keyPress', { nativeEvent: { key: ',' } });
  type('1,250,');
  expect(field()).toHaveDisplayValue(shown);
});

test.each([
  ['١٬٢٥٠٫٥٩', '1,250.59'],
  ['۹۰', '90.00'],
])(
  '%p, as Arabic and Persian keyboards write it, stays until the field is left, and is %p',
  async (text, amount) => {
    await renderPiece(<Amount />);
    type(text);
    expect(field()).toHaveDisplayValue(text);
    fireEvent(field(), 'blur');
    expect(field()).toHaveDisplayValue(amount);
  },
);
