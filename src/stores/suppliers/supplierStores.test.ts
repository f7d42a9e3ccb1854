import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { CreditNoteService } from '@/services/suppliers/creditNote.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useCreditNoteStore } from './useCreditNoteStore';
import { useSupplierStore } from './useSupplierStore';

const service = testing(API_CONFIG.BASE_URL);
const suppliers = () => useSupplierStore.getState();
const notes = () => useCreditNoteStore.getState();

const CONTACT = {
  businessName: 'Ada & Sons',
  fName: 'Ada',
  lName: 'Obi',
  email: 'ada@sons.example',
  phone: '0803',
  address: '1 Market Road',
};

async function signIn(where: 'main' | 'branch') {
  const business = await service.createBusiness({ products: 1 });
  const { email, password, subLocationId } = userOf(business, 'admin', where);
  await useAuthStore.getState().login(email, password);
  return { email, tenantId: business.tenantId, branch: subLocationId ?? null };
}

describe.each(['main', 'branch'] as const)('at the %s location', (where) => {
  test('the list follows what is created, changed and deleted', async () => {
    await signIn(where);
    await suppliers().fetchSuppliers();
    const created = await suppliers().createSupplier(CONTACT);
    await suppliers().fetchSupplier(created.id);
    await suppliers().updateSupplier({ ...created, phone: '0900' });
    const changed = { ...CONTACT, phone: '0900' };
    expect([suppliers().suppliers[0], suppliers().selectedSupplier]).toMatchObject([changed, changed]);

    suppliers().toggleRowSelection(created.id);
    await suppliers().deleteSupplier(created.id);
    expect(suppliers()).toMatchObject({ selectedSupplier: null, selectedRows: [] });
    await suppliers().fetchSuppliers(1, 10, { searchTerm: 'Ada &' });
    expect(suppliers()).toMatchObject({ suppliers: [], error: null });
  });

  test('a note is found, checked, partly spent and closed', async () => {
    const { email, tenantId, branch } = await signIn(where);
    const { supplyReturn, creditNote } = await service.returnGoods({ email, forCredit: true });
    const { supplierId = '' } = supplyReturn;
    const { id = '', totalAmount = 0 } = creditNote ?? {};
    const supply = await service.orderSupply({ email });

    await notes().fetchAvailableCreditNotes(tenantId, supplierId, branch, { limit: 50 });
    await notes().fetchAvailableCreditNotes(tenantId, supplierId, branch);
    expect(notes()).toMatchObject({ creditNotes: [{ id }], filters: { limit: 50 } });

    const usable = (amount: number) => CreditNoteService.canUseCreditNote(tenantId, id, amount, branch);
    expect([await usable(totalAmount), await usable(totalAmount + 1)]).toMatchObject([
      { canUse: true, availableBalance: totalAmount },
      { canUse: false },
    ]);
    await notes().applyCreditNote({ creditNoteId: id, supplyId: supply.id, amount: 0.1 }, tenantId, branch);
    expect(
      await CreditNoteService.getCreditNoteDetailsForReturn(tenantId, branch, supplyReturn.id, supplierId),
    ).toMatchObject({ creditNoteId: id, usedAmount: 0.1, isPartiallyUsed: true, isFullyUsed: false });

    await notes().getCreditNoteById(tenantId, id, branch);
    await notes().updateCreditNoteStatus(tenantId, id, 'cancelled', 'Refunded in cash', branch);
    const cancelled = { id, status: 'cancelled', availableBalance: 0 };
    expect(notes()).toMatchObject({ creditNotes: [cancelled], selectedCreditNote: cancelled });
    await notes().fetchCreditNoteTransactions(tenantId, id, branch);
    expect(notes().transactions.map((entry) => entry.transactionType)).toEqual([
      'adjustment',
      'application',
      'creation',
    ]);
    expect(
      await CreditNoteService.getCreditNotesWithAutoExpiryUpdate(tenantId, supplierId, branch),
    ).toMatchObject({ data: [], total: 0 });

    await notes().getCreditNoteById(tenantId, 'unknown', branch);
    expect(notes()).toMatchObject({ selectedCreditNote: null, error: null });
  });
});

test('a creation whose answer is unreadable succeeds, and adds no empty row', async () => {
  const { tenantId } = await signIn('main');
  await suppliers().fetchSuppliers();
  const before = suppliers().suppliers;
  await service.addFault({ tenantId, method: 'POST', kind: 'garbled answer' });
  await expect(suppliers().createSupplier(CONTACT)).resolves.toMatchObject({ id: '' });
  expect(suppliers().suppliers).toEqual(before);
});
