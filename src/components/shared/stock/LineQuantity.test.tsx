import { fireEvent, screen } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { readProduct } from '@/domain/products/product';
import { type StockLine, startLine } from '@/domain/products/stockLine';
import { renderPiece } from '@/testing/renderPiece';
import { LineQuantity } from './LineQuantity';

const TEA = readProduct({ id: 't', name: 'Tea', unitType: 'packaged', unitsPerPackaging: 12 });

function Host(props: Partial<ComponentProps<typeof LineQuantity<StockLine>>>) {
  const [line, setLine] = useState(startLine(TEA));
  return <LineQuantity label="Quantity" line={line} onChange={setLine} {...props} />;
}

const field = () => screen.getByLabelText('Quantity, Tea');
const switchUnit = () => fireEvent.press(screen.getByRole('button', { name: /Unit of Tea/ }));

test.each([
  [false, '2 cartons'],
  [true, '2 cartons and 1 piece'],
])('25 pieces switched to packs, keeping loose pieces %s: %s', async (keepsLoosePieces, text) => {
  await renderPiece(<Host keepsLoosePieces={keepsLoosePieces} />);
  switchUnit();
  expect(field()).toHaveDisplayValue('12');
  fireEvent.changeText(field(), '25');
  switchUnit();
  expect(field()).toHaveDisplayValue('2');
  expect(screen.getByText(text)).toBeOnTheScreen();
});

test('more than there is is refused, and the field shows what will be sent', async () => {
  await renderPiece(<Host available={30} />);
  fireEvent.changeText(field(), '3');
  expect(field()).toHaveDisplayValue('1');
  expect(screen.getByText('Insufficient stock. Available: 2 cartons and 6 pieces')).toBeOnTheScreen();
});

test('a fraction is never cut to a whole number', async () => {
  await renderPiece(<Host />);
  fireEvent.changeText(field(), '2.9');
  expect(field()).toHaveDisplayValue('2.9');
  expect(screen.getByText('Enter a whole number')).toBeOnTheScreen();
});
