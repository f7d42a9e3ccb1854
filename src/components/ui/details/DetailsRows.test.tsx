import { act } from '@testing-library/react-native';
import { useEffect, useState } from 'react';
import { renderPiece } from '@/testing/renderPiece';
import { DetailsRows } from './DetailsRows';

const leave = jest.fn();
let showTax: () => void;

function Discount() {
  useEffect(() => leave, []);
  return null;
}

function Summary() {
  const [hasTax, setHasTax] = useState(false);
  useEffect(() => {
    showTax = () => setHasTax(true);
  }, []);
  return (
    <DetailsRows
      rows={[hasTax && { label: 'Tax:', value: '$1.00' }, { label: 'Discount:', value: <Discount /> }]}
    />
  );
}

test('a field in a row stays when a row above it appears', async () => {
  await renderPiece(<Summary />);
  act(() => showTax());
  expect(leave).not.toHaveBeenCalled();
});
