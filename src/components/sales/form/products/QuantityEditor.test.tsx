import { fireEvent, screen } from '@testing-library/react-native';
import { updateItemQuantity } from '@/domain/sales/form/basket';
import { entriesWith, lineOf, tea } from '@/domain/sales/form/testing';
import { renderPiece } from '@/testing/renderPiece';
import { QuantityEditor } from './QuantityEditor';

test.each([12, 24, 144])('one more pack of %d beside a single piece makes whole pieces', async (perPack) => {
  const product = tea({ a: 500 }, { packagingUnit: 'carton', unitsPerPackaging: perPack });
  const line = lineOf(product, 1);
  const onChange = jest.fn();
  await renderPiece(<QuantityEditor line={line} mode="display" onChange={onChange} />);
  fireEvent.press(screen.getByRole('button', { name: 'Increase Quantity, Tea' }));
  const [entered] = onChange.mock.lastCall;
  const { saleItems } = updateItemQuantity(entriesWith({ saleItems: [line] }), line, entered);
  expect(saleItems).toMatchObject([{ quantity: perPack + 1, refused: undefined }]);
});
