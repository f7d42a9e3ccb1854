export const NOTIFICATION_TYPES = [
  'product',
  'cash',
  'bank',
  'debt',
  'sales',
  'low quantity',
  'return',
  'supply',
  'expense',
  'resupplied',
  'pos',
  'sales return',
  'damaged',
  'promo',
  'stock adjustment',
  'new notification',
  'service',
] as const;

export interface Notification {
  id: string;
  title: string;
  message: string;
  type: (typeof NOTIFICATION_TYPES)[number];
  /** One flag for all who work at the place. */
  isRead: boolean;
  createdAt: string;
  /** The record that it tells of. */
  linkId?: string;
  tenantId: string;
  subLocationId?: string;
}

/** An open real-time channel of somebody who works at a place. */
export interface Channel {
  send(frame: { type: string; payload?: unknown }): void;
  close(code: number): void;
  /** Answers no pings, as a connection does that has died unnoticed. */
  isSilent: boolean;
}
