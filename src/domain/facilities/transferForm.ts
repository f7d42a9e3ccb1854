/*
 * Validates the transfer form and turns it into the request for the service. Validation and
 * request both look only at the lines of the current mode, so leftovers of the other mode neither
 * cause errors nor get sent. Stock is judged per product across those lines, using a lookup that
 * the caller passes in. Validation should come first, because building the request throws on a
 * line without a product or quantity.
 */
import type { Product } from '@/domain/products/product';
import { stockText } from '@/domain/products/productStock';
import type { StockTransferRequest, TransferPayload } from './stockTransfer';
import { newLine, quantityOf, quantityTaken, type StockOf, type TransferLine } from './transferLine';

/** Each mode has its own values, so that switching loses nothing. */
export interface TransferFormValues {
  /**
   * Selects either `single` with `notes` or `lines` with `sharedNotes`.
   */
  mode: 'single' | 'multiple';
  fromFacilityId: string;
  toFacilityId: string;
  single: TransferLine;
  notes: string;
  lines: TransferLine[];
  sharedNotes: string;
}

/**
 * Its `single` line is created once, when the module loads, and is shared by all forms that start
 * from this object. Updates must therefore copy the line, as the helpers for lines do, and not
 * change it in place.
 */
export const EMPTY_TRANSFER_FORM: TransferFormValues = {
  mode: 'single',
  fromFacilityId: '',
  toFacilityId: '',
  single: newLine(),
  notes: '',
  lines: [],
  sharedNotes: '',
};

/** By field; those of the lines are `item_0_product`, `item_0_quantity` and so on. */
export type TransferErrors = Record<string, string | undefined>;

/** The lines of the current mode, which will be sent. */
export const transferLinesOf = ({ mode, single, lines }: TransferFormValues) =>
  mode === 'single' ? [single] : lines;

/** The warning below a line if all lines of its product together exceed the stock. */
export function overStockWarning({ product }: TransferLine, values: TransferFormValues, stockOf: StockOf) {
  // Using up the stock exactly is allowed. With 30 in stock, lines of 20 and 11 both get the
  // warning although each would fit alone. Lines with an invalid quantity count as 0.
  if (!product || quantityTaken(transferLinesOf(values), product.id) <= stockOf(product)) return undefined;
  return `Insufficient stock. Available: ${stockText(product, stockOf(product))}`;
}

/**
 * A key may be present with the value undefined, so whether the form is valid depends on the
 * values and not on the number of keys.
 */
export function validateTransferForm(values: TransferFormValues, stockOf: StockOf): TransferErrors {
  const { mode, fromFacilityId, toFacilityId, single, lines } = values;
  const errors: TransferErrors = {};
  if (!fromFacilityId) errors.fromFacilityId = 'Source facility is required';
  if (!toFacilityId) errors.toFacilityId = 'Destination facility is required';
  else if (toFacilityId === fromFacilityId) errors.toFacilityId = 'Source and destination cannot be the same';

  // Reports at most one error per line: a missing product, then unreadable input, then too small a
  // quantity, then too little stock.
  function checkLine(line: TransferLine, productKey: string, quantityKey: string, tooLittle: string) {
    // Null means invalid input and 0 a readable number, so null is tested first; otherwise it
    // would get the `tooLittle` text.
    const quantity = quantityOf(line);
    if (!line.product) errors[productKey] = 'Product is required';
    else if (quantity === null) errors[quantityKey] = refusalOf(line.product);
    else errors[quantityKey] = quantity > 0 ? overStockWarning(line, values, stockOf) : tooLittle;
  }

  if (mode === 'single') {
    checkLine(single, 'productId', 'quantity', 'Quantity must be at least 1');
    return errors;
  }
  for (const [index, line] of lines.entries()) {
    checkLine(line, `item_${index}_product`, `item_${index}_quantity`, 'Quantity must be greater than 0');
  }
  // An empty list passes the loop without errors and is caught here. Quantities of null and 0 both
  // count as missing.
  if (!lines.some((line) => line.product && quantityOf(line))) {
    errors.items = 'At least one product with valid quantity is required';
  }
  return errors;
}

const refusalOf = ({ allowFractionalQuantity }: Product) =>
  allowFractionalQuantity ? 'Enter a number' : 'Enter a whole number';

/** The request for a valid form: an object in single mode, otherwise a list, even for one line. */
export function toTransferPayload(values: TransferFormValues, initiatedBy: string): TransferPayload {
  const { mode, fromFacilityId, toFacilityId } = values;
  const requestOf = (line: TransferLine, notes: string): StockTransferRequest => {
    const { product, batchNumber } = line;
    const quantity = quantityOf(line);
    // One unfinished line makes the whole list fail, so that no partial request is returned. The
    // check also narrows the types for the object below.
    if (!product || !quantity) throw new Error('At least one product with valid quantity is required');
    return {
      fromFacilityId,
      toFacilityId,
      productId: product.id,
      quantity,
      displayQuantity: quantity,
      displayUnit: product.baseUnit,
      batchNumber,
      notes,
      initiatedBy,
    };
  };
  return mode === 'single'
    ? requestOf(values.single, values.notes)
    : values.lines.map((line) => requestOf(line, values.sharedNotes));
}
