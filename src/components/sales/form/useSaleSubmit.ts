import { Platform } from 'react-native';
import type { SaleFormType } from '@/domain/sales/form/saleEntries';
import type { NewSale, NewSalesReturn } from '@/domain/sales/newSale';
import type { Sale } from '@/domain/sales/sale';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useSales } from '@/hooks/sales/useSales';
import { useSalesPrintExport } from '@/hooks/sales/useSalesPrintExport';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { refreshSession } from '@/stores/session/refreshSession';
import { afterLayerLeft, showFailure, showToast } from '@/stores/ui/overlays';
import { FORM_TEXTS } from './formTexts';
import { RELOAD_DELAY } from './useCreation';

/**
 * The `onSubmit` of the sale form for all parents: sends the record, shows the result, and prints the
 * receipt.
 *
 * @param onBooked called when the service can list the new record, to reload a list
 */
export function useSaleSubmit(formType: SaleFormType, onBooked?: () => void) {
  const { tenantId, subLocationId } = useSignedIn();
  const { createSale, createSalesReturn } = useSales();
  const { printSaleDetails, printReturnDetails } = useSalesPrintExport();
  const letterhead = useLetterhead();
  const texts = FORM_TEXTS[formType];
  const printReceipt = formType === 'sale' ? printSaleDetails : printReturnDetails;

  return async (payload: NewSale | NewSalesReturn, print: boolean, sold: Sale) => {
    const sending =
      'salesId' in payload
        ? createSalesReturn({ tenantId, subLocationId, returnItem: payload })
        : createSale({ tenantId, subLocationId, sale: payload });
    const id = await sending.catch((failure) => {
      showFailure(failure);
      throw failure;
    });
    showToast(id ? `${texts.created} ID: ${id}` : texts.created);
    // A till that is never closed would miss a new tax rate. An open sale keeps its own.
    refreshSession();
    if (onBooked) setTimeout(onBooked, RELOAD_DELAY);
    if (print) {
      // iPhones can't close the form below a print dialog.
      const turn = Platform.OS === 'ios' ? afterLayerLeft() : Promise.resolve();
      // Not awaited: the record is booked, so the print reports its own errors, even when the form is closed.
      turn.then(() =>
        sendDocument((options) => printReceipt({ ...sold, id }, { ...letterhead, ...options })),
      );
    }
    return id;
  };
}
