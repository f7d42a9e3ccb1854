import { SearchPick, type SearchPickProps } from '@/components/ui/fields/search/SearchPick';
import { fullNameOf } from '@/domain/shared/people';
import type { Supplier } from '@/domain/suppliers/supplier';
import { searchSuppliers } from '@/hooks/suppliers/useSuppliers';

export function SupplierSearch(pick: Partial<SearchPickProps<Supplier>>) {
  return (
    <SearchPick
      noun="suppliers"
      placeholder="Search supplier..."
      search={searchSuppliers}
      describe={describeSupplier}
      {...pick}
    />
  );
}

export function describeSupplier(supplier: Supplier) {
  const { businessName, phone, email } = supplier;
  return {
    title: businessName,
    note: [fullNameOf(supplier), phone, email].filter(Boolean).join(' • '),
  };
}
