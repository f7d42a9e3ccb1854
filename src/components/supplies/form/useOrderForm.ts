import { findAccount } from '@/domain/accounts/accountChoice';
import { renewStockLine } from '@/domain/products/renewedLine';
import {
  accountKindOf,
  appliedNotes,
  describeOrder,
  EMPTY_ORDER,
  type OfferedNote,
  type OrderForm,
  type OrderType,
  orderFigures,
  toReturn,
  toSupply,
  validateOrder,
} from '@/domain/supplies/orderForm';
import type { Supply, SupplyReturn } from '@/domain/supplies/supply';
import { lookAtAccounts } from '@/hooks/accounts/lookAtAccounts';
import { useAccountSummary } from '@/hooks/accounts/useAccounts';
import { useForm } from '@/hooks/data/forms/useForm';
import { useReadAnew } from '@/hooks/data/forms/useReadAnew';
import { lookAtStock } from '@/hooks/products/lookAtGoods';
import { useNewestLines } from '@/hooks/products/useNewestLines';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { lookAtSupplier } from '@/hooks/suppliers/lookAtSupplier';
import { readCreditNote } from '@/hooks/suppliers/useCreditNotes';
import { usePurchaseOrder } from '@/hooks/supplies/usePurchaseOrder';
import { nullIfMissing } from '@/services/core/client';
import { lookFirst } from '@/services/core/lookFirst';
import { showToast } from '@/stores/core/overlays';
import { failureText } from '@/utils/failures/failures';
import { toCents } from '@/utils/values/money';
import { ownTextField, textOver } from '@/utils/values/ownText';

export type NewOrder = Omit<Supply, 'id'> | Omit<SupplyReturn, 'id'>;

/** The state and submission of the form for a new supply or return. Values are kept until they are sent. */
export function useOrderForm(type: OrderType, onCreated: (record: NewOrder) => void) {
  const { tenantId, subLocationId, fName, lName, userName } = useSignedIn();
  const { formatCurrency: money } = useCurrency();
  const { createSupply, createReturn } = usePurchaseOrder();
  const summary = useAccountSummary(type === 'supply');
  const written = (values: OrderForm) => describeOrder(type, values, { author: userName, money });
  const payerOf = ({ paymentType, account }: OrderForm, accounts = summary) =>
    findAccount(accounts, accountKindOf(paymentType), account?.id);

  /** Updates a note's balance, but keeps the amount typed for it. */
  const renewNote = (id: string, availableBalance: number) =>
    form.renew('notes', (held) =>
      held.map((note) => (note.id === id ? { ...note, availableBalance } : note)),
    );

  /** Throws if another user has used one of the notes. The form then shows the remaining balance. */
  async function lookAtNotes({ notes }: OrderForm) {
    for (const shown of notes) {
      await lookFirst<OfferedNote>({
        shown,
        read: () => readCreditNote(shown.id),
        figures: ({ availableBalance }) => [toCents(availableBalance)],
        renew: ({ availableBalance }) => renewNote(shown.id, availableBalance),
      });
    }
  }

  async function create(entries: OrderForm): Promise<NewOrder> {
    const values = { ...entries, supplier: await lookAtSupplier(entries.supplier) };
    const place = { tenantId: String(tenantId), subLocationId: subLocationId?.toString() };
    const originOf = (sent: OrderForm) => {
      const description = textOver(sent.description, written(sent)).trim();
      return { ...place, description, fName, lName, timeStamp: new Date().toISOString() };
    };
    if (type === 'return') {
      await lookAtStock(values.lines, values.facility?.id);
      const returnItem = toReturn(values, originOf(values));
      await createReturn({ ...place, returnItem });
      return returnItem;
    }
    await lookAtNotes(values);
    const payer = payerOf(values, await lookAtAccounts(summary, [payerOf(values)]));
    // The service identifies the account by number, which may have been corrected in the meantime.
    const paid = { ...values, account: payer ?? null };
    const supply = toSupply(paid, originOf(paid));
    await createSupply({ ...place, supply, creditNotes: appliedNotes(values) });
    return supply;
  }

  const form = useForm<OrderForm>({
    initial: EMPTY_ORDER,
    draft: `new ${type} order`,
    validate: (values) => validateOrder(type, values, payerOf(values), money),
    async submit(values) {
      await awaitNewest();
      const record = await create(values);
      showToast(`${type === 'supply' ? 'Supply' : 'Return'} order created successfully`);
      onCreated(record);
    },
    onInvalid: (errors) => showToast(Object.values(errors).find(Boolean) ?? '', 'error'),
    onFailure: (failure) => showToast(failureText(failure, `Failed to create ${type} order`), 'error'),
  });

  const awaitNewest = useNewestLines({
    lines: form.values.lines,
    renewLine: renewStockLine,
    change: (change) => form.renew('lines', change),
    setbacks: form.setbacks,
  });
  useReadAnew(() => {
    for (const { id } of form.values.notes)
      readCreditNote(id)
        .catch(nullIfMissing)
        .then(
          (note) => renewNote(id, note?.availableBalance ?? 0),
          (failure) => console.warn('Error reading a credit note:', failure),
        );
  }, form.setbacks);

  /** Changes the values that the generated description includes. */
  function change(changes: Partial<OrderForm>) {
    form.update(() => changes);
    form.renew('changedAt', () => new Date());
  }

  return {
    ...form,
    change,
    ...orderFigures(form.values),
    payer: payerOf(form.values),
    description: ownTextField(form.field('description'), written(form.values)),
  };
}

export type OrderFormState = ReturnType<typeof useOrderForm>;
