import { SearchPick, type SearchPickProps } from '@/components/ui/fields/search/SearchPick';
import type { Product } from '@/domain/products/product';
import { packagingText, stockText } from '@/domain/products/productStock';
import { searchProducts } from '@/hooks/products/productSearch';
import { useCurrency } from '@/hooks/session/useCurrency';

interface ProductSearchProps extends Partial<SearchPickProps<Product>> {
  /** The most matches that are offered; 20 unless given. */
  limit?: number;
}

/** Finds a product of the catalogue by its name or barcode. */
export function ProductSearch({ limit, ...pick }: ProductSearchProps) {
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
      search={(text) => searchProducts(text, limit)}
      describe={describe}
      {...pick}
    />
  );
}
