import { CheckRow } from '@/components/ui/fields/choices/CheckRow';
import { ChoiceChips } from '@/components/ui/fields/choices/ChoiceChips';
import { FilterSheet } from '@/components/ui/sheets/FilterSheet';
import type { ProductFilters } from '@/services/products/product.service';

interface ProductFilterSheetProps {
  categories: readonly string[];
  /** The current selection, whether it is applied or not. */
  value: ProductFilters;
  onChange: (value: ProductFilters) => void;
  onApply: () => void;
  onClear: () => void;
  isAnySet: boolean;
  onClose: () => void;
}

export function ProductFilterSheet({ categories, value, onChange, ...sheet }: ProductFilterSheetProps) {
  return (
    <FilterSheet title="Filter Products" {...sheet}>
      <ChoiceChips
        label="Category"
        options={[{ value: '', label: 'All' }, ...categories.map((name) => ({ value: name, label: name }))]}
        value={value.category ?? ''}
        onChange={(category) => onChange({ ...value, category: category || undefined })}
      />
      <CheckRow
        label="Low Stock Only"
        value={value.lowStockOnly ?? false}
        onChange={(lowStockOnly) => onChange({ ...value, lowStockOnly: lowStockOnly || undefined })}
      />
    </FilterSheet>
  );
}
