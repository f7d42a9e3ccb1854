import { type Search, SearchPick } from '@/components/ui/fields/search/SearchPick';
import { Text } from '@/components/ui/Text';
import type { Customer } from '@/domain/customers/customer';
import {
  customerOfSale,
  hiddenSalesNote,
  isOffered,
  returnRefusal,
  searchRefusal,
} from '@/domain/sales/form/originalSale';
import type { Sale, SaleItem } from '@/domain/sales/sale';
import { soldQuantityText } from '@/domain/sales/saleFigures';
import { customerNameOf, fullNameOf } from '@/domain/shared/people';
import { loadCustomer } from '@/hooks/customers/useCustomers';
import { searchOriginalSales } from '@/hooks/sales/useSales';
import { isMissing } from '@/utils/failures/failures';
import { formatDateTime } from '@/utils/values/dates';
import { StepTitle } from '../StepTitle';
import type { SaleForm } from '../useSaleForm';

export function OriginalSaleStep({ form: { entries, setting, change, showAlert } }: { form: SaleForm }) {
  const originalSale = entries.originalSale?.sale;

  const search: Search<Sale> = async (...asked) => {
    const found = await searchOriginalSales(...asked).catch((failure) => {
      showAlert('error', 'Failed to search for sales');
      throw failure;
    });
    const refusal = found.data.length === found.total && searchRefusal(found.data);
    if (refusal) showAlert('error', refusal);
    return found;
  };

  async function selectOriginalSale(sale: Sale) {
    if (!sale.id) return showAlert('error', 'Invalid sale record: missing ID');
    const refusal = returnRefusal(sale);
    if (refusal) return showAlert('error', refusal);
    const takesCustomer = !entries.saleCustomer || entries.isCustomerOfSale;
    // The customer's data in the sale is used at once, and kept if the full record can't be loaded.
    const named = customerOfSale(sale);
    change({
      originalSale: { sale, returns: [] },
      // Changes to tax and discount were for another sale.
      applyTax: true,
      discount: null,
      ...(takesCustomer && { saleCustomer: named, isCustomerOfSale: true }),
    });
    // The search announces it, and such an ID takes long to read.
    showAlert('success', `Original sale selected: ${sale.id}`, { isTold: true });
    if (takesCustomer && named) completeCustomer(named);
  }

  async function completeCustomer(named: Customer) {
    const loaded = await loadCustomer(named.id).catch((failure) => (isMissing(failure) ? null : named));
    change(({ saleCustomer }) => {
      if (saleCustomer !== named) return {};
      if (!loaded)
        showAlert('warning', `${fullNameOf(named)} has been deleted. The return goes to a walk-in customer.`);
      return { saleCustomer: loaded };
    });
  }

  /** One line of the sale. */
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
        offers={isOffered}
        hiddenNote={hiddenSalesNote}
        describe={describe}
        chosen={originalSale}
        onPick={selectOriginalSale}
        onRemove={() => change({ originalSale: null })}
      />
    </>
  );
}
