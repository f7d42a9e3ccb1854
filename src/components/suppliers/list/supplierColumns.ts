import type { Column } from '@/components/ui/list/columns';
import { fullNameOf } from '@/domain/shared/people';
import type { Supplier } from '@/domain/suppliers/supplier';

/** At 768 points, those up to the email just fit beside the actions. */
export const SUPPLIER_COLUMNS: readonly Column<Supplier>[] = [
  { title: 'Business Name', share: 3, look: 'name', cell: ({ businessName }) => businessName },
  { title: 'Contact Person', width: 104, share: 1, cell: fullNameOf },
  { title: 'Phone', width: 128, share: 1, cell: ({ phone }) => phone || 'N/A' },
  { title: 'Email', width: 252, share: 1, cell: ({ email }) => email || 'N/A' },
  { title: 'Address', share: 2, cell: ({ address }) => address || 'N/A' },
];
