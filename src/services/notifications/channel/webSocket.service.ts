/*
 * Adds the support-ticket messages to the channel and creates the one instance the module shares.
 * Each method builds a payload and hands it to send(), so a message given while there is no
 * connection waits in the channel's queue. The end of a session closes the channel and forgets the
 * tickets subscribed to.
 */
import type { Identifier } from '@/domain/identifier';
import type { Place } from '@/services/core/place';
import { onSessionEnd } from '@/utils/sessionScope';
import { Channel } from './Channel';
import type { Payload } from './ChannelEvents';

interface Person {
  id: Identifier;
  name: string;
}

/**
 * Gives ISO text, while the typing and interaction messages carry Date.now() in milliseconds. The
 * two formats aren't interchangeable for whoever reads the messages.
 */
const now = () => new Date().toISOString();

/** The real-time channel, with the service's messages about support tickets. */
export class WebSocketService extends Channel {
  readonly currentTicketSubscriptions = new Set<Identifier>();

  sendTypingIndicator(ticketId: Identifier, isTyping: boolean, user?: Person) {
    this.send('TYPING_INDICATOR', {
      ticketId,
      isTyping,
      userId: user?.id,
      userName: user?.name,
      timestamp: Date.now(),
    });
  }

  sendAdminTypingIndicator(ticketId: Identifier, admin: Person, isTyping: boolean) {
    this.send('ADMIN_TYPING', {
      ticketId,
      adminId: admin.id,
      adminName: admin.name,
      isTyping,
      timestamp: Date.now(),
    });
  }

  sendTicketAssigned(ticketId: Identifier, assignedBy: unknown) {
    this.send('TICKET_ASSIGNED', { ticketId, assignedBy, assignedAt: now() });
  }

  sendTicketStatusUpdate(ticketId: Identifier, oldStatus: string, newStatus: string, updatedBy: unknown) {
    this.send('TICKET_STATUS_UPDATED', { ticketId, oldStatus, newStatus, updatedBy, updatedAt: now() });
  }

  sendNewTicketNotification(ticket: Payload) {
    this.send('NEW_TICKET_NOTIFICATION', { ticket, timestamp: now() });
  }

  sendNewInteraction(ticketId: Identifier, fields: Payload) {
    // The order matters: a ticketId within the fields would replace the argument, whereas their
    // timestamp is always overwritten.
    this.send('NEW_INTERACTION', { ticketId, ...fields, timestamp: Date.now() });
  }

  subscribeToTicket(ticketId: Identifier) {
    // Subscribing twice records the ticket once but sends the message twice.
    this.currentTicketSubscriptions.add(ticketId);
    this.send('subscribe_ticket', { ticketId });
  }

  unsubscribeFromTicket(ticketId: Identifier) {
    this.currentTicketSubscriptions.delete(ticketId);
    this.send('unsubscribe_ticket', { ticketId });
  }
}

/**
 * Creating it opens no connection; that takes a token, which arrives through setGlobalToken().
 */
export const webSocketService = new WebSocketService();

export const setGlobalToken = (token: string, place: Place) => webSocketService.setToken(token, place);

onSessionEnd(() => {
  webSocketService.endSession();
  webSocketService.currentTicketSubscriptions.clear();
});
