import type { Identifier } from '../identifier';

/** What a notification, or a tapped notice of the phone, tells of the record behind it. */
export interface RecordLink {
  type?: string;
  linkId?: Identifier | null;
  title?: string;
  message?: string;
}

/** The product that a warning of low stock names: its text without the warning's own words. */
export function lowStockSearchText({ title, message }: RecordLink): string {
  return (title || message || '').replace(/\blow\s+(stock|quantity)\b[:-]?\s*/i, '').trim();
}
