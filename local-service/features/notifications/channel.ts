import type { Server } from 'node:http';
import { type WebSocket, WebSocketServer } from 'ws';
import { userOfToken } from '../../http/access';
import { Refusal } from '../../http/refusal';
import { type Place, placeOf, type World } from '../../world';
import type { Channel } from './records';

const POLICY_VIOLATION = 1008;

/** The place in the query, if its token and ids belong to the same user. */
function placeOfQuery(world: World, query: URLSearchParams): Place | null {
  try {
    const user = userOfToken(world, { authorization: `Bearer ${query.get('token')}` });
    const isOwn = user.subLocationId
      ? query.get('subLocationId') === user.subLocationId && query.get('parentTenantId') === user.tenantId
      : query.get('tenantId') === user.tenantId;
    return isOwn ? placeOf(world, user) : null;
  } catch (failure) {
    if (failure instanceof Refusal) return null;
    throw failure;
  }
}

function isPing(text: string): boolean {
  try {
    return JSON.parse(text)?.type === 'ping';
  } catch {
    return false;
  }
}

function open(place: Place, socket: WebSocket, isSignedIn: () => boolean): void {
  const channel: Channel = {
    isSilent: false,
    send: (frame) => (isSignedIn() ? socket.send(JSON.stringify(frame)) : socket.close(POLICY_VIOLATION)),
    // 1006 can't be sent: it means that the connection broke.
    close: (code) => (code === 1006 ? socket.terminate() : socket.close(code)),
  };
  place.channels.add(channel);
  socket.on('close', () => place.channels.delete(channel));
  socket.on('message', (data) => {
    if (isPing(String(data)) && !channel.isSilent) channel.send({ type: 'pong', payload: {} });
  });
  channel.send({ type: 'welcome', payload: { message: 'Connected' } });
}

/** Serves the real-time channel on the same port. Returns a function that closes all connections. */
export function serveChannel(world: World, server: Server): () => void {
  const sockets = new WebSocketServer({ noServer: true, path: '/support' });
  server.on('upgrade', (request, connection, head) =>
    sockets.handleUpgrade(request, connection, head, (socket) => {
      socket.on('error', () => socket.terminate());
      const { searchParams: query } = new URL(request.url ?? '/', 'http://localhost');
      const place = placeOfQuery(world, query);
      if (place) open(place, socket, () => placeOfQuery(world, query) !== null);
      else socket.close(POLICY_VIOLATION, 'Authentication failed');
    }),
  );
  return () => {
    for (const socket of sockets.clients) socket.terminate();
  };
}
