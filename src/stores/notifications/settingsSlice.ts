import { sameId } from '@/domain/identifier';
import { kindsOf } from '@/domain/notifications/audience';
import type { NotificationSettings } from '@/domain/notifications/notification';
import { keyValueStore } from '@/platform/keyValueStore';
import { NotificationService } from '@/services/notifications/notification.service';
import { playNotificationSound } from '@/services/notifications/notificationSound';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { onSessionEnd, withinSession } from '@/utils/sessionScope';
import { readRecord, readText, sameData } from '@/utils/values/records';
import type { NotificationState, SettingsState } from './notificationState';

const KEY = 'notification-storage';

const logFailure = (failure: unknown) => console.warn(`[notifications] ${KEY} is out of reach`, failure);

// Not in `onSessionEnd`, which is also called when a session is restored at startup.
useAuthStore.subscribe((state, previous) => {
  if (previous.user && !state.user) keyValueStore.removeItem(KEY).catch(logFailure);
});

async function readStored(): Promise<unknown> {
  return JSON.parse((await keyValueStore.getItem(KEY)) ?? '{}');
}

/** The user's settings and the sound switch, which is also stored on the phone. */
export function createSettings(
  set: (changes: Partial<SettingsState>) => void,
  get: () => NotificationState,
): SettingsState {
  /** Saves run one after the other, so that the last change wins. */
  let saving: Promise<unknown> = Promise.resolve();
  /** As saved by the service. */
  let saved: NotificationSettings;
  onSessionEnd(() => {
    saving = Promise.resolve();
  });

  function keep(changes: Partial<SettingsState>) {
    set(changes);
    const { authState, settings, soundEnabled, isSoundUnsaved } = get();
    const copy = { userId: authState?.userId, settings, soundEnabled, isSoundUnsaved };
    keyValueStore.setItem(KEY, JSON.stringify(copy)).catch(logFailure);
  }

  /** Until the service has saved the user's choice of sound, the phone's own counts. */
  function keepSaved(isSoundUnsaved: boolean) {
    const soundEnabled = isSoundUnsaved ? get().soundEnabled : saved.soundEnabled;
    keep({ settings: saved, soundEnabled, isSoundUnsaved });
  }

  /** Null if they can't be loaded. */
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

  /** All settings have to be sent. The others are loaded first, since another phone may have changed them. */
  async function save(changes: Partial<NotificationSettings>): Promise<boolean> {
    const newest = await readNewest();
    if (!newest) return false;
    const wanted = { ...newest, ...changes };
    const isTaken = await NotificationService.updateNotificationSettings(wanted);
    // Without a response, only the service knows whether they were saved.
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
      set({ soundEnabled: stored.soundEnabled !== false, isSoundUnsaved: stored.isSoundUnsaved === true });
    },

    async fetchSettings() {
      const settings = await readNewest();
      if (!settings) return;
      saved = settings;
      const { isSoundUnsaved, soundEnabled } = get();
      keepSaved(isSoundUnsaved);
      if (isSoundUnsaved) await get().updateSettings({ soundEnabled });
    },

    async updateSettings(changes) {
      const held = get().settings;
      if (!held) return false;
      const settings = { ...held, ...changes };
      set({ settings });
      const isSaving = saving.then(() => save(changes));
      saving = isSaving;
      const isSaved = await withinSession(isSaving);
      // Later changes wait for their own response.
      if (get().settings === settings) {
        keepSaved(get().isSoundUnsaved && !(isSaved && changes.soundEnabled !== undefined));
      }
      return isSaved;
    },

    async toggleSound() {
      const soundEnabled = !get().soundEnabled;
      keep({ soundEnabled, isSoundUnsaved: true });
      return get().settings === null || get().updateSettings({ soundEnabled });
    },

    async playNotificationSound() {
      if (get().soundEnabled) await playNotificationSound();
    },
  };
}
