import { renderSVG } from 'uqr';
import type { Sale } from '@/domain/sales/sale';
import { customerNameOf } from '@/domain/shared/people';
import { roundMoney } from '@/utils/values/money';

/** The data in a receipt's QR code, in this order. */
export interface ReceiptQrData {
  id: string;
  type: 'sale' | 'return';
  date: string;
  customer: string;
  total: number;
  items: number;
}

export const QR_SIZE = 150;

export function generateQRCodeData(record: Sale, type: ReceiptQrData['type']): ReceiptQrData {
  return {
    id: record.id || 'N/A',
    type,
    date: record.timeStamp || new Date().toISOString(),
    customer: customerNameOf(record) || 'N/A',
    // The total of a sale that was just sent isn't rounded; the code must match the printed and booked one.
    total: roundMoney(record.totalAmount),
    items: record.salesList.length,
  };
}

/** The data's QR code as a data URL; empty if it can't be generated, such as for too much data. */
export function generateQRCodeSVG(data: object): string {
  try {
    const picture = renderSVG(JSON.stringify(data), {
      ecc: 'M',
      border: 2,
      blackColor: '#1f2937',
      whiteColor: '#ffffff',
    });
    const sized = picture.replace(
      '<svg ',
      `<svg width="${QR_SIZE}" height="${QR_SIZE}" shape-rendering="crispEdges" `,
    );
    return `data:image/svg+xml;charset=utf-8,${encodeURIComponent(sized)}`;
  } catch (failure) {
    console.warn('The QR code could not be made.', failure);
    return '';
  }
}
