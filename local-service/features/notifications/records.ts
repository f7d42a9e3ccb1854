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
  /** Shared by all users at the place. */
  isRead: boolean;
  createdAt: string;
  /** The record that it is about. */
  linkId?: string;
  tenantId: string;
  subLocationId?: string;
}

/** An open real-time channel of a user at a place. */
export interface Channel {
  send(frame: { type: string; payload?: unknown }): void;
  close(code: number): void;
  /** Doesn't respond to pings, like a dead connection. */
  isSilent: boolean;
}
