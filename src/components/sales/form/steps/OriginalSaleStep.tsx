import { SearchPick } from '@/components/ui/fields/search/SearchPick';
import { Text } from '@/components/ui/Text';
import { pricedAsSold } from '@/domain/sales/form/basket';
import { customerOfSale } from '@/domain/sales/form/originalSale';
import type { Sale, SaleItem } from '@/domain/sales/sale';
import { soldQuantityText } from '@/domain/sales/saleFigures';
import { customerNameOf } from '@/domain/shared/people';
import { readCustomer } from '@/hooks/customers/useCustomers';
import { searchOriginalSales } from '@/hooks/sales/searchOriginalSales';
import { formatDateTime } from '@/utils/values/dates';
import { StepTitle } from '../StepTitle';
import type { SaleForm } from '../useSaleForm';

export function OriginalSaleStep({ form: { entries, setting, change, showAlert } }: { form: SaleForm }) {
  const { originalSale } = entries;

  const search = (text: string) =>
    searchOriginalSales(text).catch((failure) => {
      showAlert('error', 'Failed to search for sales');
      throw failure;
    });

  async function selectOriginalSale(sale: Sale) {
    if (!sale.id) return showAlert('error', 'Invalid sale record: missing ID');
    // What the sale knows of its customer counts at once, and for good when the whole record can't be loaded.
    const named = entries.saleCustomer ? null : customerOfSale(sale);
    change(({ saleItems }) => ({
      originalSale: sale,
      saleItems: saleItems.map((line) => pricedAsSold(line, sale)),
      // Tax that was never charged isn't paid back.
      applyTax: sale.salesTaxAmount > 0,
      ...(named && { saleCustomer: named }),
    }));
    showAlert('success', `Original sale selected: ${sale.id}`);
    const loaded = named && (await readCustomer(named.id).catch(() => null));
    if (loaded) change(({ saleCustomer }) => (saleCustomer === named ? { saleCustomer: loaded } : {}));
  }

  /** What can come back. */
  const describeLine = (line: SaleItem) =>
    `${line.product.name}: ${soldQuantityText(line)} × ${setting.formatCurrency(line.product.sellingPrice)}`;

  function describe(sale: Sale) {
    const total = setting.formatCurrency(sale.totalAmount);
    return sale === originalSale
      ? { title: `Sale #${sale.id} - ${total}`, note: sale.salesList.map(describeLine).join('\n') }
      : {
          title: `Sale #${sale.id}`,
          note: `${total}\n${customerNameOf(sale)} · ${formatDateTime(sale.createdAt)}`,
          value: 'Select',
        };
  }

  return (
    <>
      <StepTitle isFirst title="Select Original Sale" />
      {!originalSale && (
        <Text preset="bodySmall" color="medium">
          Enter at least 3 characters...
        </Text>
      )}
      <SearchPick
        noun="sales"
        placeholder="Search by Sale ID..."
        options={{ leastLength: 3 }}
        search={search}
        describe={describe}
        chosen={originalSale}
        onPick={selectOriginalSale}
        onRemove={() => change({ originalSale: null })}
      />
    </>
  );
}
