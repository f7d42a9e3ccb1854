import { act, renderHook, waitFor } from '@testing-library/react-native';
import { startLine } from '@/domain/products/stockLine';
import type { Supplier } from '@/domain/suppliers/supplier';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { CHANGED_TEXT } from '@/services/core/lookFirst';
import { ProductService } from '@/services/products/product.service';
import { CreditNoteService } from '@/services/suppliers/creditNote.service';
import { supplierService } from '@/services/suppliers/supplier.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../../local-service/testing/testing';
import { useOrderForm } from './useOrderForm';

const service = testing(API_CONFIG.BASE_URL);

test('an order on a credit note that a colleague has spent is not sent, and shows what is left of the note', async () => {
  const business = await service.createBusiness({ products: 0, branch: false });
  const { email, password } = userOf(business, 'manager');
  const { tenantId } = business;
  await useAuthStore.getState().login(email, password);
  const { id: productId } = await service.addProduct({ email, name: 'Tea', costPrice: 2, stock: [50] });
  const { suppliers } = await supplierService.getMainSuppliers(tenantId);
  const supplier = suppliers[0] ?? null;
  await service.returnGoods({
    email,
    supplierId: supplier?.id,
    forCredit: true,
    lines: [{ productId, quantity: 10 }],
  });
  const note = (await CreditNoteService.getAvailableCreditNotes(tenantId, supplier?.id ?? '')).data[0];
  if (!note) throw new Error('The return has brought no note');
  const line = { ...startLine(await ProductService.getProductById(tenantId, productId)), quantity: 10 };

  const created = jest.fn();
  const open = () => renderHook(() => useOrderForm('supply', created)).result;
  const [first, second] = [open(), open()];
  for (const form of [first, second]) {
    act(() => form.current.change({ lines: [line], supplier, notes: [{ ...note, appliedAmount: 15 }] }));
  }
  await act(first.current.submit);
  expect(created).toHaveBeenCalledTimes(1);

  await act(second.current.submit);
  await waitFor(() => expect(second.current.values.notes).toMatchObject([{ availableBalance: 5 }]));
  expect(second.current.problem).toBe(`${CHANGED_TEXT} ${note.noteNumber} has only $5.00 left`);
  expect(created).toHaveBeenCalledTimes(1);
});

test('a chosen supplier is no reason to ask before leaving, nor is a description that was cleared', () => {
  useAuthStore.setState({ user: { id: 1, tenantId: 1 } as never, isAuthenticated: true, userType: 'main' });
  const form = renderHook(() => useOrderForm('return', jest.fn())).result;
  act(() => form.current.change({ supplier: { id: 'one', businessName: 'Dairy' } as Supplier }));
  expect(form.current.isFilled).toBe(false);
  for (const typed of ['Urgent', '']) {
    act(() => form.current.description.onChange(typed));
    expect(form.current.isFilled).toBe(typed !== '');
  }
});
