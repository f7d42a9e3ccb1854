import type { TransferStatus } from '@/domain/facilities/stockTransfer';
import { type BadgeColors, badge } from '@/utils/documents/documentBlocks';
import { contactLines, documentPage, type PrintDocument } from '@/utils/documents/documentPage';
import { generatedOnLine } from '@/utils/documents/documentTexts';

const STATUS_COLORS = new Map<TransferStatus, BadgeColors['color']>([
  ['completed', '#10b981'],
  ['pending', '#f59e0b'],
  ['cancelled', '#ef4444'],
]);

export const getStatusColor = (status: TransferStatus) => STATUS_COLORS.get(status) ?? '#6b7280';

export function statusBadge(status: TransferStatus, text: string) {
  const color = getStatusColor(status);
  return badge(text, { color, bg: `${color}20` });
}

/** The layout of both transfer documents, with the date in the footer. */
export function transferPage(page: Omit<PrintDocument, 'contact' | 'meta' | 'footer'>): string {
  const footer = generatedOnLine();
  return documentPage({ ...page, contact: contactLines(page.business), meta: [], isCentered: true, footer });
}
