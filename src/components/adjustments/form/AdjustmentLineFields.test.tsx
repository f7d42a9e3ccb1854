import { screen } from '@testing-library/react-native';
import { startAdjustmentLine } from '@/domain/adjustments/adjustmentForm';
import { readProduct } from '@/domain/products/product';
import { renderPiece } from '@/testing/renderPiece';
import { AdjustmentLineFields } from './AdjustmentLineFields';

const TEA = startAdjustmentLine(
  readProduct({ id: 't', baseUnit: 'piece', packagingUnit: 'box', unitsPerPackaging: 12 }),
);

test.each([
  ['packs', 24, '2 boxes = 24 pieces'],
  ['pieces', 24, '2 boxes = 2.00 boxes'],
  ['pieces', 6, '6 pieces = 0.50 box'],
] as const)('typed in %s, %d pieces read "%s"', async (quantityMode, quantity, text) => {
  const field = { onChange: jest.fn(), facility: null, formatCurrency: String, readOnly: false };
  await renderPiece(<AdjustmentLineFields {...field} line={{ ...TEA, quantityMode, quantity }} />);
  expect(screen.getByText(text)).toBeOnTheScreen();
});
