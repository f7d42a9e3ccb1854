/*
 * Holds the user's notifications, the unread count and the low stock list, and merges what the
 * service returns with what a live channel sends. Reads go through `load`, which drops overtaken
 * answers. Changes go through `send`, and touch the state only once they are accepted. Changes to
 * the rows use `apply`, whose counter tells a running `load` that its answer may be stale.
 * `setAuthState` must come first and `initialize` second, since until then loads return null
 * without asking.
 */
import { type Identifier, sameId } from '@/domain/identifier';
import { isFor } from '@/domain/notifications/audience';
import { may } from '@/domain/session/rights';
import type { Branch } from '@/services/core/place';
import { createAsker, noteChange } from '@/services/core/underWay';
import { type Answer, NotificationService } from '@/services/notifications/notification.service';
import { createFeatureStore } from '@/stores/core/featureStore';
import { withinSession } from '@/utils/sessionScope';
import { timeSince } from '@/utils/values/dates';
import type { NotificationState } from './notificationState';
import { createSettings } from './settingsSlice';

/**
 * Applied when a notification arrives, not when pages are loaded, so a long list is cut back to
 * 100 at the next arrival.
 */
const MOST_HELD = 100;
/**
 * In milliseconds, counted from the start of the last successful load that replaced the list.
 * Forced loads ignore it.
 */
const FETCH_PAUSE = 3000;
const SOUND_PAUSE = 150;
const SOUND_DELAY = 100;

type Request<Result> = (tenantId: Identifier, branch: Branch) => Promise<Result>;

export const useNotificationStore = createFeatureStore<NotificationState>((set, get, run) => {
  // The latest request of each slot, held as an object that is equal only to itself.
  const newest = new Map<string, object>();
  /** Counts arrivals, reads and deletions: a response requested before one may be stale. */
  let changes = 0;

  const refreshes = createAsker();

  // Asks for one slot's data and hands the answer to `receive`, unless a later request for the
  // same slot has started. Returns the failure, or null if there was none or nothing was asked.
  async function load<Value>(
    slot: string,
    request: Request<Answer<Value>>,
    receive: (answer: Answer<Value>) => void,
  ) {
    const { authState, initialized } = get();
    if (!authState || !initialized) return null;
    const mine = {};
    newest.set(slot, mine);
    const ask = () => withinSession(request(authState.tenantId, authState.subLocationId));
    const changesBefore = changes;
    let answer = await ask();
    // If a row is deleted while a page is under way, the answer may still contain it, so the page
    // is asked for again. This happens once at most: the second answer is taken even if something
    // changes meanwhile.
    if (changes !== changesBefore && newest.get(slot) === mine) answer = await ask();
    // An overtaken answer leaves the state alone, `loading` included, which the newer request will
    // clear. Its failure still goes to its own caller.
    if (newest.get(slot) === mine) receive(answer);
    return answer.failure;
  }

  // Local changes to rows or count must come through here. With a plain `set`, a response already
  // under way could put the former rows back.
  function apply(changed: Partial<NotificationState>) {
    changes += 1;
    set(changed);
  }

  async function send(request: Request<boolean>, onAccepted?: () => void) {
    const { authState } = get();
    // Without an authState nothing is sent and the result is false, the same as for a refusal.
    const isAccepted = authState !== null && (await request(authState.tenantId, authState.subLocationId));
    if (isAccepted) onAccepted?.();
    return isAccepted;
  }

  function mayDelete(what: string) {
    if (may(get().authState?.role ?? '', 'deleteNotifications')) return true;
    console.warn(`You don't have permission to delete ${what}`);
    return false;
  }

  // Loads rows and count side by side. If both fail, the failure of the rows is the one returned.
  async function refreshAll() {
    const { fetchNotifications, fetchUnreadCount } = get();
    set({ isRefreshing: true });
    const failures = await Promise.all([fetchNotifications(true), fetchUnreadCount()]);
    set({ isRefreshing: false });
    return failures.find(Boolean) ?? null;
  }

  /** What only the channel has sent is kept until read: the service's list doesn't include it. */
  const unreadOnlyHere = () =>
    get().notifications.filter(({ isRead, _isOnlyHere }) => _isOnlyHere && !isRead);

  // Ids are compared with sameId rather than ===, as everywhere in this store.
  const find = (id: Identifier) => get().notifications.find((held) => sameId(held.id, id));
  const isOnlyHere = (id: Identifier) => find(id)?._isOnlyHere === true;
  const unreadWithout = (id: Identifier) =>
    Math.max(0, get().unreadCount - (find(id)?.isRead === false ? 1 : 0));

  return {
    ...createSettings(set, get),
    notifications: [],
    lowQuantityProducts: [],
    lowQuantityCount: null,
    unreadCount: 0,
    servedCount: null,
    countAtPage: null,
    authState: null,
    initialized: false,
    failure: null,
    lowQuantityFailure: null,
    lastFetchTime: 0,
    lastPlayedSoundTime: 0,
    hasMore: true,
    currentPage: 1,
    totalCount: 0,
    isRefreshing: false,
    pendingNotificationTap: null,

    setAuthState(authState) {
      // filterByRole reads the role from the state, so the new authState has to be stored before
      // the rows are filtered. With null no row passes and the list becomes empty.
      set({ authState });
      // The role can change during a session.
      set({ notifications: get().filterByRole(get().notifications) });
    },

    filterByRole(items) {
      const { authState } = get();
      return items.filter((item) => authState && isFor(item, authState.role, authState.userId));
    },

    async initialize() {
      if (!get().authState || get().initialized) return;
      // The settings come first, and `initialized` must be true before the refresh, because the
      // loads behind it return null until then.
      await get().fetchSettings();
      set({ initialized: true });
      await get().refreshNotifications();
    },

    async fetchNotifications(force = false, page = 1) {
      const startedAt = Date.now();
      const { initialized, loading, lastFetchTime } = get();
      // A skipped call returns null, just as a successful one does.
      if (!initialized || (!force && (loading || startedAt - lastFetchTime < FETCH_PAUSE))) return null;
      set({ loading: true });
      return load(
        'page',
        (tenantId, branch) => NotificationService.getNotificationsPaginated(tenantId, branch, page),
        ({ value, failure }) => {
          set({ loading: false, failure, error: failure?.message ?? null });
          // After a failure the rows and the page number stay as they were.
          if (failure) return;
          const kept = get().filterByRole(value.data);
          // A forced load replaces the list, whatever page it asks for.
          const isFurther = !force && page !== 1;
          // A further page with nothing but known rows ends the paging, even if the service
          // reports more pages. The unfiltered rows are checked, so a page whose new rows are all
          // hidden from this role doesn't end it.
          const isNew = !isFurther || value.data.some(({ id }) => !find(id));
          // A further page is appended without the rows already held, which can turn up again when
          // new arrivals push them from page 1 to page 2. A reload puts unread channel items on
          // top, except those the service now lists itself.
          const notifications = isFurther
            ? [...get().notifications, ...kept.filter(({ id }) => !find(id))]
            : [...unreadOnlyHere().filter(({ id }) => !kept.some((item) => sameId(item.id, id))), ...kept];
          set({
            notifications,
            currentPage: page,
            hasMore: isNew && page < value.totalPages,
            totalCount: value.total,
            ...(!isFurther && { lastFetchTime: startedAt, countAtPage: get().servedCount }),
          });
        },
      );
    },

    async loadMoreNotifications() {
      // currentPage only moves on with a successful answer, so a page that failed is asked for
      // again.
      if (get().hasMore) await get().fetchNotifications(false, get().currentPage + 1);
    },

    refreshNotifications: () => refreshes.ask('all', refreshAll),

    fetchUnreadCount: () =>
      load('count', NotificationService.getUnreadCount, ({ value, failure }) => {
        // With 3 unread at the service and one unread item known only here, unreadCount becomes 4
        // and servedCount 3.
        if (!failure) set({ unreadCount: value + unreadOnlyHere().length, servedCount: value });
      }),

    fetchLowQuantityProducts: () =>
      load('low stock', NotificationService.getLowStockProducts, ({ value, failure }) =>
        set({
          lowQuantityFailure: failure,
          ...(!failure && { lowQuantityProducts: value, lowQuantityCount: value.length }),
        }),
      ),

    // Shares its slot with the full load, so of the two only the one asked last is received. The
    // products themselves stay as they are.
    countLowQuantityProducts: () =>
      load('low stock', NotificationService.countLowStockProducts, ({ value, failure }) => {
        if (!failure) set({ lowQuantityCount: value });
      }),

    handleNewNotification(item) {
      // Comes before the role check, so a change is noted even when this user may not see the
      // item.
      noteChange(item.type);
      const { notifications, unreadCount, soundEnabled, lastPlayedSoundTime, filterByRole } = get();
      if (filterByRole([item]).length === 0) return;
      // An item that is already held is neither added nor counted twice, but it can still sound.
      if (!find(item.id))
        apply({
          notifications: [item, ...notifications].slice(0, MOST_HELD),
          unreadCount: unreadCount + (item.isRead ? 0 : 1),
        });
      // For notices at 0, 100 and 200 ms, the first sounds, the second is within 150 ms and stays
      // silent, and the third sounds again.
      const isBurst = timeSince(lastPlayedSoundTime) <= SOUND_PAUSE;
      if (!soundEnabled || item._skipSound || item.isRead || isBurst) return;
      // Set when the sound is planned, not when it is heard, so notices during the delay already
      // count as part of the burst.
      set({ lastPlayedSoundTime: Date.now() });
      setTimeout(get().playNotificationSound, SOUND_DELAY);
    },

    // Serves both the channel and markSingleAsRead. A second call for the same id changes nothing,
    // since unreadWithout only takes one off for a row that is still unread.
    noteAsRead: (id) =>
      apply({
        notifications: get().notifications.map((held) =>
          sameId(held.id, id) ? { ...held, isRead: true } : held,
        ),
        unreadCount: unreadWithout(id),
      }),

    markAsRead: () =>
      send(NotificationService.markAsRead, () =>
        apply({
          notifications: get().notifications.map((held) => ({ ...held, isRead: true })),
          unreadCount: 0,
        }),
      ),

    // An item known only from the channel is accepted without a request, as the service's list
    // doesn't have it. The same goes for deletion.
    markSingleAsRead: (id) =>
      send(
        async (tenantId, branch) =>
          isOnlyHere(id) || NotificationService.markSingleAsRead(id, tenantId, branch),
        () => get().noteAsRead(id),
      ),

    deleteNotification: async (id) =>
      mayDelete('notifications') &&
      send(
        async (tenantId, branch) =>
          isOnlyHere(id) || NotificationService.deleteNotification(id, tenantId, branch),
        () =>
          apply({
            notifications: get().notifications.filter((held) => !sameId(held.id, id)),
            totalCount: Math.max(0, get().totalCount - 1),
            unreadCount: unreadWithout(id),
          }),
      ),

    // Nothing is applied locally: the old rows stay until the next refresh.
    deleteOldNotifications: async () =>
      mayDelete('old notifications') && send(NotificationService.deleteOldNotifications),

    setPendingNotificationTap: (tap) => set({ pendingNotificationTap: tap }),
    reset: run.reset,
  };
});
