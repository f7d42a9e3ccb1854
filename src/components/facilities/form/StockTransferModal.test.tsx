import { screen } from '@testing-library/react-native';
import { EMPTY_TRANSFER_FORM } from '@/domain/facilities/transferForm';
import { newLine, toTransferOption, withProduct } from '@/domain/facilities/transferLine';
import { createAttempts } from '@/hooks/data/forms/attempts';
import { keepDraft } from '@/hooks/data/forms/drafts';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { ProductService } from '@/services/products/product.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { renderPiece } from '@/testing/renderPiece';
import { testing, userOf } from '../../../../local-service/testing/testing';
import { StockTransferModal } from './StockTransferModal';

const service = testing(API_CONFIG.BASE_URL);

test('entries that an expired session has left show the stock of now', async () => {
  const business = await service.createBusiness({ products: 0, branch: false });
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  const fromFacilityId = business.facilities[0]?.id ?? '';
  const { id: productId } = await service.addProduct({ email, name: 'Tea', stock: [10] });
  const tea = toTransferOption(await ProductService.getProductById(business.tenantId, productId));
  const values = { ...EMPTY_TRANSFER_FORM, fromFacilityId, single: withProduct(newLine(), tea) };
  const attempts = createAttempts();
  keepDraft('new transfer', { values, edited: ['single'], attempts, failure: '', isFilled: true });
  await service.recordSale({ email, lines: [{ productId, quantity: 8, facilityId: fromFacilityId }] });

  await renderPiece(<StockTransferModal onSubmit={jest.fn()} onClose={jest.fn()} />);
  expect(await screen.findByText('2 pieces')).toBeVisible();
});
