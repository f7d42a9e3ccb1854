import type { Identifier } from '@/domain/identifier';
import { readText } from '@/utils/values/records';
import { type Notification, readNotification } from './notification';

type Payload = Record<string, unknown>;

const type = 'new notification';

/** The messages of the real-time channel that become notifications, and how to read each of them. */
export const CHANNEL_EVENTS: Record<string, (payload: Payload) => unknown> = {
  NEW_NOTIFICATION: (payload) => payload.notification ?? payload,
  NEW_TICKET: ({ id, subject, message }) => ({
    id,
    type,
    title: 'New Support Ticket',
    message: subject || message || 'A new ticket was created',
    linkId: id,
  }),
  NEW_INTERACTION: ({ id, message, ticketId }) => ({
    id,
    type,
    title: 'New Interaction',
    message: message || 'You have a new interaction',
    linkId: ticketId,
  }),
  TICKET_STATUS_UPDATED: ({ id, newStatus }) => ({
    id,
    type,
    title: 'Ticket Updated',
    message: `Status changed to ${readText(newStatus) || 'updated'}`,
  }),
};

/** A message that has just arrived, as a complete, unread notification. */
export function toArrival(told: unknown, tenantId: Identifier, now: Date): Notification {
  const sent = readNotification(told);
  return {
    ...sent,
    id: sent.id || now.getTime(),
    title: sent.title || 'New Notification',
    type: sent.type || 'general',
    isRead: false,
    createdAt: now.toISOString(),
    tenantId,
  };
}
