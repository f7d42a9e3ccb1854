import { fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { renderPiece } from '@/testing/renderPiece';
import { type PackCount, packLimits, totalOfPacks } from '@/utils/units/packCount';
import type { MeasuredProduct } from '@/utils/units/units';
import { PackFields } from './PackFields';

/** Thirty in stock, twelve per carton. */
function Host({ product }: { product?: MeasuredProduct }) {
  const [count, setCount] = useState<PackCount>({ packs: 1, pieces: 0 });
  return (
    <PackFields
      value={count}
      onChange={setCount}
      labels={{ packs: 'Cartons', pieces: 'Extra' }}
      limits={packLimits(30, { unitsPerPackaging: 12, ...product }, count)}
      summary={`Total: ${totalOfPacks(count, 12)}`}
      allowsFractions={Boolean(product?.allowFractionalQuantity)}
      hasButtons
    />
  );
}

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

test('each field is capped by the stock and leaves the other alone', async () => {
  await renderPiece(<Host />);
  type('Extra', '20');
  expect(screen.getByLabelText('Extra')).toHaveDisplayValue('11');
  type('Cartons', '5');
  expect(screen.getByText('Total: 35')).toBeVisible();
  type('Extra', '7');
  expect(screen.getByText('Total: 30')).toBeVisible();
  type('Cartons', '');
  expect(screen.getByText('Total: 6')).toBeVisible();
});

test('a fraction is refused and leaves no total, until a button or a key mends it', async () => {
  await renderPiece(<Host />);
  type('Cartons', '1.5');
  expect(screen.getByText('Enter a whole number')).toBeVisible();
  expect(screen.getByText('Total: null')).toBeVisible();

  fireEvent.press(screen.getByRole('button', { name: 'Increase Cartons' }));
  expect(screen.getByLabelText('Cartons')).toHaveDisplayValue('1');
  expect(screen.queryByText('Enter a whole number')).toBeNull();
});

test('goods that come in fractions can be counted beside their packages to the gram', async () => {
  await renderPiece(<Host product={{ allowFractionalQuantity: true }} />);
  type('Extra', '11.5');
  expect(screen.getByText('Total: 23.5')).toBeVisible();
  type('Cartons', '0.5');
  expect(screen.getByText('Enter a whole number')).toBeVisible();
});
