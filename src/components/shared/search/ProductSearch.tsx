import { SearchPick, type SearchPickProps } from '@/components/ui/fields/search/SearchPick';
import type { Product } from '@/domain/products/product';
import { packagingText, stockText } from '@/domain/products/productStock';
import { searchProducts } from '@/hooks/products/searchProducts';
import { useCurrency } from '@/hooks/session/useCurrency';

/** Searches for a product by name or barcode. */
export function ProductSearch(pick: Partial<SearchPickProps<Product>>) {
  const { formatCurrency } = useCurrency();
  const describe = (product: Product) => ({
    title: product.name,
    note: [`Stock: ${stockText(product)}`, packagingText(product, '/')].filter(Boolean).join('\n'),
    value: formatCurrency(product.sellingPrice),
  });
  return (
    <SearchPick
      noun="products"
      placeholder="Search product..."
      search={searchProducts}
      describe={describe}
      {...pick}
    />
  );
}
