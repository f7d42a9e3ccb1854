import type { CreditNote } from '@/domain/suppliers/creditNote';
import { type Dealing, itemCount } from '@/domain/suppliers/dealings';
import type { Supplier } from '@/domain/suppliers/supplier';
import { isSupplyReturn } from '@/domain/supplies/supplyRules';
import type { CsvRow } from '@/utils/documents/csv';
import { mapPaymentType } from '@/utils/documents/paymentTypes';
import { formatDate, readDay } from '@/utils/values/dates';
import type { CreditNotePrintRow } from './creditNoteList';

export const supplierCsvRow = (supplier: Supplier, index: number): CsvRow => ({
  '#': index + 1,
  'Business Name': supplier.businessName,
  'First Name': supplier.fName,
  'Last Name': supplier.lName,
  Phone: supplier.phone || 'N/A',
  Email: supplier.email || 'N/A',
  Address: supplier.address || 'N/A',
});

export const dealingCsvRow = (dealing: Dealing): CsvRow => ({
  Reference: dealing.id || 'N/A',
  Date: formatDate(dealing.timeStamp),
  'Total Amount': dealing.totalAmount,
  'Payment Type': mapPaymentType(dealing.paymentType),
  Status: dealing.status || 'N/A',
  'Items Count': itemCount(dealing),
  ...(isSupplyReturn(dealing) && { Description: dealing.description }),
});

/** One credit note for other programs: plain numbers, and times as the service sent them. */
export const creditNoteCsvRow = (note: CreditNote): CsvRow => ({
  'Note Number': note.noteNumber,
  Supplier: note.supplierName,
  'Return ID': note.returnId,
  Status: note.status,
  'Total Amount': note.totalAmount,
  'Available Balance': note.availableBalance,
  'Used Amount': note.usedAmount,
  'Original Amount': note.originalAmount || note.totalAmount,
  'Created Date': note.createdAt,
  'Updated Date': note.updatedAt,
  'Expiry Date': note.expiryDate || 'Never',
  Description: note.description,
});

export const creditNotePrintRow = (note: CreditNote, index: number): CreditNotePrintRow => ({
  ...note,
  '#': index + 1,
  createdDate: formatDate(note.createdAt),
  expiryDate: formatDate(readDay(note.expiryDate)),
});
