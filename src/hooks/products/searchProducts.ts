import { keepRows, type Paging } from '@/services/core/listPage';
import { ifKnown } from '@/services/core/lookFirst';
import { ProductService } from '@/services/products/product.service';
import { atOwnPlace } from '@/stores/session/signedInPlace';

/** Finds the product with a barcode; null if there is none, or if it was deleted. */
export const findByBarcode = atOwnPlace(async (tenantId, branch, barcode: string) => {
  const product = await ProductService.getProductByBarcode(tenantId, barcode, branch);
  return product?.isDeleted ? null : product;
});

/**
 * Loads a page of matching products, by name, without changing any screen's list. A short barcode may be a
 * part of many others, so the product that has exactly this one comes first, from whichever page. Some
 * services also send deleted products, which nobody may sell.
 */
export const searchProducts = atOwnPlace(async (tenantId, branch, searchTerm: string, paging: Paging) => {
  const byName = { ...paging, sortBy: 'name', sortOrder: 'asc' } as const;
  const answer = await ProductService.getProducts(tenantId, branch, byName, { searchTerm });
  const page = keepRows(answer, ({ isDeleted }) => !isDeleted);
  const code = searchTerm.trim();
  const mayComeLater = paging.page === 1 && page.sent < page.total && /^\S*\d\S*$/.test(code);
  const exact =
    page.data.find(({ barcode }) => barcode && barcode === code) ??
    (mayComeLater && (await ifKnown(findByBarcode(code))));
  return exact ? { ...page, data: [exact, ...page.data.filter(({ id }) => id !== exact.id)] } : page;
});
