import { SearchPick, type SearchPickProps } from '@/components/ui/fields/search/SearchPick';
import type { Supplier } from '@/domain/suppliers/supplier';
import { useSupplierSearch } from '@/hooks/suppliers/useSupplierSearch';

/** Finds a supplier by asking the service. */
export function SupplierSearch(pick: Partial<SearchPickProps<Supplier>>) {
  const search = useSupplierSearch();
  return (
    <SearchPick
      noun="suppliers"
      placeholder="Search supplier..."
      search={search}
      describe={describeSupplier}
      {...pick}
    />
  );
}

export function describeSupplier({ businessName, fName, lName, phone, email }: Supplier) {
  return {
    title: businessName,
    note: [`${fName} ${lName}`.trim(), phone, email].filter(Boolean).join(' • '),
  };
}
