import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { type Product, readProduct } from '@/domain/products/product';
import { type StockLine, startLine } from '@/domain/products/stockLine';
import { onScan } from '@/stores/ui/scannedKeys';
import { renderPiece } from '@/testing/renderPiece';
import { LineQuantity } from './LineQuantity';

const TEA = readProduct({ id: 't', name: 'Tea', unitType: 'packaged', unitsPerPackaging: 12 });

type HostProps = Partial<ComponentProps<typeof LineQuantity<StockLine>>> & {
  product?: Product;
  quantity?: number;
};

function Host({ product = TEA, quantity, ...props }: HostProps) {
  const start = startLine(product);
  const [line, setLine] = useState({ ...start, quantity: quantity ?? start.quantity });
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

test('a fraction is never cut, but "2.000" pieces may be two thousand', async () => {
  await renderPiece(<Host />);
  fireEvent.changeText(field(), '2.000');
  expect(screen.getByText('Enter 2000 or 2')).toBeOnTheScreen();
  fireEvent.changeText(field(), '2.9');
  expect(field()).toHaveDisplayValue('2.9');
  expect(screen.getByText('2 cartons and 10.8 pieces')).toBeOnTheScreen();
});

test('what is sold by weight is counted in fractions of its single unit', async () => {
  const rice = { ...TEA, name: 'Rice', baseUnit: 'kilogram', allowFractionalQuantity: true };
  await renderPiece(<Host product={rice} />);
  fireEvent.press(screen.getByRole('button', { name: /Unit of Rice/ }));
  fireEvent.changeText(screen.getByLabelText('Quantity, Rice'), '1.250');
  expect(screen.getByText('1.25 kilograms')).toBeOnTheScreen();
});

test('a code scanned behind the quantity is refused and stays to be mended; large counts are fine', async () => {
  await renderPiece(<Host />);
  const refusal = 'This looks like a barcode';
  for (const unit of ['packs', 'pieces']) {
    fireEvent.changeText(field(), '54006381333931');
    expect(screen.getByText(refusal)).toBeOnTheScreen();
    expect(field()).toHaveDisplayValue('54006381333931');
    fireEvent.changeText(field(), '9999999');
    expect(screen.queryByText(refusal)).toBeNull();
    if (unit === 'packs') switchUnit();
  }
});

test.each([
  [true, '2'],
  [false, '2.083333333'],
])(
  'a code scanned into 25 pieces in cartons is passed on; with loose pieces kept %s, %s stays',
  async (keepsLoosePieces, shown) => {
    const [hear, preventDefault] = [jest.fn(), jest.fn()];
    const stop = onScan(hear);
    await renderPiece(<Host quantity={25} keepsLoosePieces={keepsLoosePieces} />);
    for (const [at, key] of [...'40063810', 'Enter', 'Enter'].entries()) {
      fireEvent(field(), 'keyPress', { nativeEvent: { key, timeStamp: 10 * at }, preventDefault });
      if (key !== 'Enter') fireEvent.changeText(field(), field().props.value + key);
    }
    await waitFor(() => expect(hear.mock.calls).toEqual([['40063810']]));
    stop();
    expect(field()).toHaveDisplayValue(shown);
    expect(screen.getByText('2 cartons and 1 piece')).toBeOnTheScreen();
    expect(screen.queryByText('This looks like a barcode')).toBeNull();
    // Enter would submit the form.
    expect(preventDefault).toHaveBeenCalledTimes(2);
  },
);
