import { Platform } from 'react-native';
import type { SaleFormType } from '@/domain/sales/form/saleEntries';
import type { NewSale, NewSalesReturn } from '@/domain/sales/newSale';
import type { Sale } from '@/domain/sales/sale';
import { sendDocument } from '@/hooks/documents/sendDocument';
import { useLetterhead } from '@/hooks/documents/useLetterhead';
import { useSales } from '@/hooks/sales/useSales';
import { useSalesPrintExport } from '@/hooks/sales/useSalesPrintExport';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { afterLayerLeft, showToast } from '@/stores/core/overlays';
import { refreshSession } from '@/stores/session/refreshSession';
import { failureText } from '@/utils/failures/failures';
import { FORM_TEXTS } from './formTexts';
import { RELOAD_DELAY } from './useCreation';

/**
 * The `onSubmit` of the sale form for every host: sends the record, says how that went, and prints its receipt.
 *
 * @param onBooked hears that the record is booked, once the service can list it: a list loads anew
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
      showToast(failureText(failure, texts.failure), 'error');
      throw failure;
    });
    showToast(id ? `${texts.created} ID: ${id}` : texts.created);
    // A till that stays in front for days would go on at a former tax rate. An open one keeps its own until it closes.
    refreshSession();
    if (onBooked) setTimeout(onBooked, RELOAD_DELAY);
    if (print) {
      // An iPhone can't close the form beneath the print dialog.
      const turn = Platform.OS === 'ios' ? afterLayerLeft() : Promise.resolve();
      // The print goes on by itself, also when the form has gone, and tells its own failure: the record is booked.
      turn.then(() =>
        sendDocument((options) => printReceipt({ ...sold, id }, { ...letterhead, ...options })),
      );
    }
    return id;
  };
}
