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
import { useRenewedLines } from '@/hooks/products/useRenewedLines';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { newestSupplier } from '@/hooks/suppliers/newestSupplier';
import { readCreditNotes } from '@/hooks/suppliers/useCreditNotes';
import { usePurchaseOrder } from '@/hooks/supplies/usePurchaseOrder';
import { lookFirst } from '@/services/core/lookFirst';
import { showToast } from '@/stores/ui/overlays';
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

  /** Updates the notes' balances, but keeps the amounts typed for them. */
  const renewNotes = (newest: readonly OfferedNote[]) =>
    form.renew('notes', (held) =>
      held.map((note) => {
        const { availableBalance } = newest.find(({ id }) => id === note.id) ?? note;
        return { ...note, availableBalance };
      }),
    );

  /** Throws if another user has used one of the notes. The form then shows the remaining balance. */
  async function lookAtNotes({ notes }: OrderForm) {
    if (notes.length > 0)
      await lookFirst<readonly OfferedNote[]>({
        shown: notes,
        read: () => readCreditNotes(notes.map(({ id }) => id)),
        figures: (rows) => rows.map(({ availableBalance }) => toCents(availableBalance)),
        renew: renewNotes,
      });
  }

  async function create(entries: OrderForm): Promise<NewOrder> {
    const [supplier, accounts] = await Promise.all([
      newestSupplier(entries.supplier),
      lookAtAccounts(summary, [payerOf(entries)]),
      lookAtNotes(entries),
    ]);
    await awaitNewest();
    const values = { ...entries, supplier };
    const place = { tenantId: String(tenantId), subLocationId: subLocationId?.toString() };
    const originOf = (sent: OrderForm) => {
      const description = textOver(sent.description, written(sent)).trim();
      return { ...place, description, fName, lName, timeStamp: new Date().toISOString() };
    };
    if (type === 'return') {
      const returnItem = toReturn(values, originOf(values));
      await createReturn({ ...place, returnItem });
      return returnItem;
    }
    // The service identifies the account by number, which may have been corrected in the meantime.
    const paid = { ...values, account: payerOf(values, accounts) ?? null };
    const supply = toSupply(paid, originOf(paid));
    await createSupply({ ...place, supply, creditNotes: appliedNotes(values) });
    return supply;
  }

  const form = useForm<OrderForm>({
    initial: EMPTY_ORDER,
    draft: `new ${type} order`,
    isFilled: ({ lines, description }) => lines.length > 0 || Boolean(description?.typed),
    subjectsOf: ({ lines }) => lines.map(({ product }) => product.id),
    validate: (values) => validateOrder(type, values, payerOf(values), money),
    async submit(values) {
      const record = await create(values);
      showToast(`${type === 'supply' ? 'Supply' : 'Return'} order created successfully`);
      onCreated(record);
    },
    onInvalid: (errors) => showToast(Object.values(errors).find(Boolean) ?? '', 'error'),
  });

  const awaitNewest = useRenewedLines({
    lines: form.values.lines,
    renewLine: renewStockLine,
    change: (change) => form.renew('lines', change),
    setbacks: form.setbacks,
  });
  useReadAnew(() => {
    const { notes } = form.values;
    if (notes.length > 0)
      readCreditNotes(notes.map(({ id }) => id)).then(renewNotes, (failure) =>
        console.warn('Error reading the credit notes:', failure),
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
