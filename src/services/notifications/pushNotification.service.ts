import type { Identifier } from '@/domain/identifier';
import { appState } from '@/platform/appState';
import { type Notice, push } from '@/platform/push';
import { settings } from '@/services/core/addresses/settings';
import { change } from '@/services/core/client';
import type { Place } from '@/services/core/place';
import { onSessionEnd, withinSession } from '@/utils/sessionScope';
import { TIMEOUT } from './notification.endpoints';

const CHANNEL = {
  id: 'corvane_business_notifications',
  name: 'Corvane Business Notifications',
  vibrationPattern: [0, 250, 250, 250],
  lightColor: '#E6F4FE',
};

type Owner = Place & { userId: Identifier };

interface PushTokenRegistration {
  token: string;
  userId: Identifier;
  tenantId: Identifier;
  subLocationId?: Identifier;
  platform: 'android';
  deviceName?: string;
}

let initialized = false;
let registrationInFlight: Promise<string | null> | null = null;
let lastRegisteredToken: string | null = null;
/** In this session. */
let isRegistered = false;

// The next user must not wait for the former user's registration.
onSessionEnd(() => {
  registrationInFlight = null;
  isRegistered = false;
});

/** Returns a handler that logs an error and returns the given value. */
const logged =
  <Value>(what: string, value: Value) =>
  (failure: unknown) => {
    console.warn(`[push] ${what}`, failure);
    return value;
  };

async function initialize(): Promise<void> {
  if (initialized) return;
  initialized = await push
    .prepareChannel(CHANNEL)
    .then(() => true, logged('No channel could be set up', false));
}

async function ensurePermission(): Promise<boolean> {
  return (await push.readPermission()) === 'granted' || (await push.askPermission()) === 'granted';
}

/** Returns whether the service has accepted it. */
function sendTokenToServer(token: string, { userId, tenantId, subLocationId }: Owner): Promise<boolean> {
  const body: PushTokenRegistration = {
    token,
    userId,
    tenantId,
    subLocationId: subLocationId ?? undefined,
    platform: 'android',
    deviceName: push.deviceName() || undefined,
  };
  return change('POST', '/api/users/push-token', { body, fallback: 'Refused', timeoutMs: TIMEOUT }).then(
    () => true,
    logged('The token was not saved', false),
  );
}

/**
 * Asks for the permission only now, after the sign-in, when users know what the notifications are about:
 * iPhones ask only once. Devices without push notifications ask as well, for the app's own ones.
 */
async function readToken(): Promise<string | null> {
  await initialize();
  if (!(await ensurePermission()) || !push.isReachable() || !settings.pushProjectId) return null;
  return push.readToken(settings.pushProjectId);
}

async function register(owner: Owner): Promise<string | null> {
  const token = await withinSession(readToken().catch(logged('The phone gave no token', null)));
  const isAccepted = token !== null && (await sendTokenToServer(token, owner));
  registrationInFlight = null;
  if (!isAccepted) return null;
  lastRegisteredToken = token;
  isRegistered = true;
  return token;
}

/** Marks a notification as the app's own, since the phone reports it like one that was pushed. */
export const ownNotice = (notice: Notice): Notice => ({ ...notice, data: { ...notice.data, isOwn: true } });

export const pushNotificationService = {
  initialize,
  ensurePermission,
  sendTokenToServer,

  /** Returns the phone's token once the service has saved it, or null. Concurrent calls share a request. */
  registerForPushNotifications(owner: Owner): Promise<string | null> {
    registrationInFlight ??= register(owner);
    return registrationInFlight;
  },

  /** Registers if that has failed before, or if the permission was granted later. Never asks for it. */
  async registerIfMissing(owner: Owner): Promise<void> {
    if (isRegistered || registrationInFlight) return;
    const permission = await withinSession(push.readPermission().catch(() => 'denied'));
    if (permission === 'granted') await pushNotificationService.registerForPushNotifications(owner);
  },

  /**
   * Whether the system already shows notifications: pushed ones appear while the app is in the background,
   * where the channel may stay open for minutes.
   */
  isToldBySystem: () => isRegistered && !appState.isInFront(),

  /** Returns whether the system shows it. */
  async showSystemNotification(title: string, body: string, data: Notice['data']): Promise<boolean> {
    await initialize();
    return push
      .show(ownNotice({ title, body, data }), CHANNEL.id)
      .catch(logged('No notice was shown', false));
  },

  getLastRegisteredToken: () => lastRegisteredToken,
  getChannelId: () => CHANNEL.id,
};
