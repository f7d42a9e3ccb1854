import type { Notice, Permission } from '../push';

type Listener = (notice: Notice, action?: string) => void;

function happening() {
  const listeners = new Set<Listener>();
  return {
    listen(listener: Listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    play(notice: Notice, action?: string) {
      for (const listener of listeners) listener(notice, action);
    },
  };
}

const arrival = happening();
const tap = happening();
let earlier: Parameters<Listener> | undefined;

export const push = {
  showInFront: jest.fn((_isWanted: (notice: Notice) => boolean) => undefined),
  prepareChannel: jest.fn(async () => undefined),
  readPermission: jest.fn(async (): Promise<Permission> => 'granted'),
  askPermission: jest.fn(async (): Promise<Permission> => 'granted'),
  isReachable: jest.fn(() => true),
  deviceName: () => 'Counter phone',
  readToken: jest.fn(async () => 'token-of-the-phone'),
  /** Phones also report the app's own notifications as arrivals. */
  show: jest.fn(async (notice: Notice) => {
    arrival.play(notice);
    return true;
  }),
  dismissAll: jest.fn(async () => undefined),
  setBadge: jest.fn(async () => undefined),
  onArrival: arrival.listen,
  onTap(listener: Listener) {
    if (earlier) listener(...earlier);
    earlier = undefined;
    return tap.listen(listener);
  },
  arrive: arrival.play,
  tap: tap.play,
  /** A tap that starts the app, before there is a listener. */
  tapEarly: (...tapped: Parameters<Listener>) => {
    earlier = tapped;
  },
};
