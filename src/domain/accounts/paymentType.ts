/** How money came in or went out, or why none did. */
export type PaymentType =
  | `${'cash' | 'bank' | 'pos' | 'debt'} deposit`
  | `${'cash' | 'bank' | 'pos'} withdrawal`
  | 'split'
  | 'credit'
  | 'credit_note_fully_paid'
  | 'credit_cancelled'
  | 'converted_to_credit_note'
  | 'refunded'
  | 'none';
