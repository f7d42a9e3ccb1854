import { type AdjustmentFormLine, startAdjustmentLine } from '@/domain/adjustments/adjustmentForm';
import { startLine } from '@/domain/products/stockLine';
import { lookAtCount } from '@/hooks/adjustments/lookAtCount';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { lookAtStock } from './lookAtGoods';
import { readProductAnew } from './useProducts';

const service = testing(API_CONFIG.BASE_URL);

async function openShop() {
  const business = await service.createBusiness({ products: 0, branch: false });
  const { email, password } = userOf(business, 'admin');
  await useAuthStore.getState().login(email, password);
  const { id } = await service.addProduct({ email, name: 'Tea', stock: [60] });
  const [facility] = business.facilities;
  if (!facility) throw new Error('The business has no facility');
  return {
    facility,
    tea: await readProductAnew(id),
    sell: (quantity: number) =>
      service.recordSale({ email, lines: [{ productId: id, quantity, facilityId: facility.id }] }),
    async deleteTea() {
      const ask = await service.as({ email, password });
      await ask('DELETE', `/api/tenants/${business.tenantId}/products/${id}`);
    },
  };
}

test('goods leave a facility only while it holds enough of them and their product is there', async () => {
  const { facility, tea, sell, deleteTea } = await openShop();
  const look = () => lookAtStock([{ ...startLine(tea), quantity: 40 }], facility.id);
  await sell(20);
  await look();
  await sell(1);
  await expect(look()).rejects.toThrow('Insufficient stock for: Tea');
  await deleteTea();
  await expect(look()).rejects.toThrow('Tea has been deleted. Restore it first.');
});

test('a count is held back once its stock has changed, also where the form has renewed that unasked', async () => {
  const { facility, tea, sell } = await openShop();
  let lines: AdjustmentFormLine[] = [{ ...startAdjustmentLine(tea, facility), quantity: 20 }];
  const look = () =>
    lookAtCount({ lines, facility, description: '' }, (change) => {
      lines = change(lines);
    });
  await look();
  await sell(20);
  const product = await readProductAnew(tea.id);
  lines = lines.map((line) => ({ ...line, product }));
  await expect(look()).rejects.toThrow('The stock of Tea has changed. Please check it again.');
  await look();
});
