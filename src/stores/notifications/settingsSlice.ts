import { sameId } from '@/domain/identifier';
import { kindsOf } from '@/domain/notifications/audience';
import type { NotificationSettings } from '@/domain/notifications/notification';
import { keyValueStore } from '@/platform/keyValueStore';
import { NotificationService } from '@/services/notifications/notification.service';
import { playNotificationSound } from '@/services/notifications/notificationSound';
import { sameData } from '@/stores/core/listState';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { onSessionEnd, withinSession } from '@/utils/sessionScope';
import { readRecord, readText } from '@/utils/values/records';
import type { NotificationState, SettingsState } from './notificationState';

const KEY = 'notification-storage';

const logFailure = (failure: unknown) => console.warn(`[notifications] ${KEY} is out of reach`, failure);

// Not at each end of a session's scope: that also comes when a session is restored at the start.
useAuthStore.subscribe((state, previous) => {
  if (previous.user && !state.user) keyValueStore.removeItem(KEY).catch(logFailure);
});

async function readStored(): Promise<unknown> {
  return JSON.parse((await keyValueStore.getItem(KEY)) ?? '{}');
}

/** The user's settings and the sound switch, of which the phone keeps a copy. */
export function createSettings(
  set: (changes: Partial<SettingsState>) => void,
  get: () => NotificationState,
): SettingsState {
  /** One save after the other, so that the last switch is the one that stays. */
  let saving: Promise<unknown> = Promise.resolve();
  /** As the service has them. */
  let saved: NotificationSettings;
  onSessionEnd(() => {
    saving = Promise.resolve();
  });

  function keep(changes: Partial<SettingsState>) {
    set(changes);
    const { authState, settings, soundEnabled } = get();
    const copy = { userId: authState?.userId, settings, soundEnabled };
    keyValueStore.setItem(KEY, JSON.stringify(copy)).catch(logFailure);
  }

  /** Null where they can't be had. */
  async function readNewest(): Promise<NotificationSettings | null> {
    const { authState } = get();
    if (!authState) return null;
    const { userId, tenantId, subLocationId, role } = authState;
    const { value, failure } = await withinSession(
      NotificationService.getNotificationSettings(userId, tenantId, subLocationId),
    );
    return failure
      ? null
      : { ...value, allowedTypes: [...new Set([...value.allowedTypes, ...kindsOf(role)])] };
  }

  /** They go to the service whole: the others are sent as they are now, since another phone may have changed them. */
  async function save(changes: Partial<NotificationSettings>): Promise<boolean> {
    const newest = await readNewest();
    if (!newest) return false;
    const wanted = { ...newest, ...changes };
    const isTaken = await NotificationService.updateNotificationSettings(wanted);
    // Without an answer only the service can tell.
    saved = isTaken ? wanted : ((await readNewest()) ?? newest);
    return isTaken || sameData({ ...saved, ...changes }, saved);
  }

  return {
    settings: null,
    soundEnabled: true,
    isSoundUnsaved: false,

    async restoreSound() {
      const stored = readRecord(await withinSession(readStored().catch(logFailure)));
      const { authState, settings, isSoundUnsaved } = get();
      if (settings || isSoundUnsaved || !sameId(readText(stored.userId), authState?.userId)) return;
      set({ soundEnabled: stored.soundEnabled !== false });
    },

    async fetchSettings() {
      const settings = await readNewest();
      if (!settings) return;
      saved = settings;
      if (!get().isSoundUnsaved) return keep({ settings, soundEnabled: settings.soundEnabled });
      set({ settings, isSoundUnsaved: false });
      await get().updateSettings({ soundEnabled: get().soundEnabled });
    },

    async updateSettings(changes) {
      const held = get().settings;
      if (!held) return false;
      const settings = { ...held, ...changes };
      keep({ settings, soundEnabled: settings.soundEnabled });
      const isSaving = saving.then(() => save(changes));
      saving = isSaving;
      const isSaved = await withinSession(isSaving);
      // A later change waits for an answer of its own.
      if (get().settings === settings) keep({ settings: saved, soundEnabled: saved.soundEnabled });
      return isSaved;
    },

    async toggleSound() {
      const soundEnabled = !get().soundEnabled;
      if (get().settings) return get().updateSettings({ soundEnabled });
      keep({ soundEnabled, isSoundUnsaved: true });
      return true;
    },

    async playNotificationSound() {
      if (get().soundEnabled) await playNotificationSound();
    },
  };
}
