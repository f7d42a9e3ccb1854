import type { Identifier } from '../identifier';

/** What a notification or a tapped system notification says about its record. */
export interface RecordLink {
  type?: string;
  linkId?: Identifier | null;
  title?: string;
  message?: string;
}

/** The product name in a low-stock warning: its text without "low stock" and the like. */
export function lowStockSearchText({ title, message }: RecordLink): string {
  return (title || message || '').replace(/\blow\s+(stock|quantity)\b[:-]?\s*/i, '').trim();
}
