/*
 * Drives the notification store against a local test service and checks that its rows and unread
 * count equal what a reload then gives. Every test starts with openAt, which creates a business,
 * adds three notifications, signs in and initializes the store. After a change, expectAgreed
 * compares the store twice, before and after a refresh, so a wrong local update shows up as well
 * as a wrong request. Faults added to the service stand for refused requests and lost answers.
 */
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { NotificationService } from '@/services/notifications/notification.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useNotificationStore } from './useNotificationStore';

const service = testing(API_CONFIG.BASE_URL);
const store = useNotificationStore.getState;

/**
 * An unread title gets a star, so one array checks order and read state together: unread Cash
 * gives "*Cash", read Cash gives "Cash".
 */
const shown = () => store().notifications.map(({ title, isRead }) => (isRead ? title : `*${title}`));
const idOf = (title: string) => store().notifications.find((held) => held.title === title)?.id ?? '';

/** A manager with three unread notifications, one of them old. */
async function openAt(where: 'main' | 'branch') {
  const user = userOf(await service.createBusiness({ products: 0 }), 'manager', where);
  const { email, password, id: userId, tenantId, subLocationId = null } = user;
  // Eight days back (8 × 86,400,000 ms) is old enough for deleteOldNotifications to remove this
  // row and leave the two that are added without a time.
  const at = new Date(Date.now() - 8 * 86_400_000).toISOString();
  await service.addNotification({ email, type: 'cash', title: 'Old', at });
  await service.addNotification({ email, type: 'cash', title: 'Cash' });
  await service.addNotification({ email, type: 'supply', title: 'Supply' });
  await useAuthStore.getState().login(email, password);
  const authState = { userId, tenantId, subLocationId, role: 'manager' };
  // This has to come before initialize, which does nothing while there is no authState.
  store().setAuthState(authState);
  await store().initialize();
  return { email, authState };
}

/** The store's contents match what the service then returns. */
async function expectAgreed(rows: string[], unreadCount: number) {
  expect([shown(), store().unreadCount]).toEqual([rows, unreadCount]);
  await store().refreshNotifications();
  expect([shown(), store().unreadCount]).toEqual([rows, unreadCount]);
}

// A refused deletion warns on the console, which would clutter the test output.
beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => undefined));

test.each(['main', 'branch'] as const)('marking, deleting and clearing at the %s location', async (where) => {
  await openAt(where);
  await store().markSingleAsRead(idOf('Cash'));
  // The channel reports it a second time.
  store().noteAsRead(idOf('Cash'));
  // Three were unread and Cash was read, which leaves 2. The second report finds Cash already read
  // and takes nothing off, so the count doesn't drop to 1.
  await expectAgreed(['*Supply', 'Cash', '*Old'], 2);
  await store().deleteNotification(idOf('Supply'));
  await expectAgreed(['Cash', '*Old'], 1);
  await store().markAsRead();
  await expectAgreed(['Cash', 'Old'], 0);
  await store().deleteOldNotifications();
  // Deleting old notifications doesn't touch the held rows, so the result only shows after a
  // refresh.
  await store().refreshNotifications();
  expect(shown()).toEqual(['Cash']);
});

test('a refused change leaves rows and count as they were', async () => {
  const { email } = await openAt('main');
  const mend = await service.addFault({
    email,
    kind: 'refuse',
    status: 403,
    path: '/notifications',
    share: 1,
  });
  expect(await store().markSingleAsRead(idOf('Cash'))).toBe(false);
  expect(await store().markAsRead()).toBe(false);
  expect(await store().deleteNotification(idOf('Cash'))).toBe(false);
  // The fault must be gone before expectAgreed, whose refresh would otherwise be refused too.
  await mend();
  await expectAgreed(['*Supply', '*Cash', '*Old'], 3);
});

test('what only the channel has told stays, and counts, until it is read', async () => {
  const { authState } = await openAt('main');
  // An arriving item is checked against the role held at that moment, so the role is set before
  // the ticket comes in.
  store().setAuthState({ ...authState, role: 'admin' });
  const ticket = { id: 't1', title: 'Ticket', message: '', type: 'new notification', isRead: false };
  store().handleNewNotification({
    ...ticket,
    createdAt: '',
    tenantId: authState.tenantId,
    _isOnlyHere: true,
  });
  // The service counts 3 and doesn't know the ticket. The store adds the one unread ticket to
  // that, which makes 4, and keeps its row above the served ones.
  await expectAgreed(['*Ticket', '*Supply', '*Cash', '*Old'], 4);
  expect(await store().markSingleAsRead('t1')).toBe(true);
  // Once read, the ticket stays in the list until a refresh drops it, so this refresh comes before
  // the comparison.
  await store().refreshNotifications();
  await expectAgreed(['*Supply', '*Cash', '*Old'], 3);
});

test('notices are heard again right after the phone has set its clock back', async () => {
  await openAt('main');
  // The promise only resolves when the sound is played. If the notice were taken for part of a
  // burst, the test would time out.
  await new Promise<void>((hear) => {
    // The last sound seems to lie an hour (3,600,000 ms) in the future, as it does after the clock
    // is set back.
    const lastPlayedSoundTime = Date.now() + 3_600_000;
    useNotificationStore.setState({ lastPlayedSoundTime, playNotificationSound: async () => hear() });
    for (const notice of store().notifications.slice(0, 1))
      store().handleNewNotification({ ...notice, id: 'new' });
  });
});

test('a sound switch that the service refuses stays on the phone, and is saved after the next load', async () => {
  const { email } = await openAt('main');
  await service.addFault({
    email,
    method: 'PUT',
    path: '/notifications/settings',
    kind: 'refuse',
    status: 403,
  });
  expect(await store().toggleSound()).toBe(false);
  // As after a restart of the app.
  useNotificationStore.setState({ settings: null, soundEnabled: true, isSoundUnsaved: false });
  // The state now says that sound is on and nothing is unsaved, so only what toggleSound kept on
  // the phone can turn it off again.
  await store().restoreSound();
  expect(store()).toMatchObject({ soundEnabled: false, isSoundUnsaved: true });
  await store().fetchSettings();
  expect(store()).toMatchObject({
    ...{ soundEnabled: false, isSoundUnsaved: false },
    settings: { soundEnabled: false },
  });
});

test('the sound switch leaves the other settings as another phone has set them, and shows what a lost answer did', async () => {
  const { email, authState } = await openAt('main');
  const { userId, tenantId } = authState;
  const read = async () => (await NotificationService.getNotificationSettings(userId, tenantId)).value;
  // This goes past the store, whose own copy of the settings still has the former threshold. If
  // toggleSound sent that copy, the 9 would be lost.
  await NotificationService.updateNotificationSettings({ ...(await read()), lowQuantityThreshold: 9 });
  await service.addFault({ email, method: 'PUT', path: '/notifications/settings', kind: 'lost after' });
  expect(await store().toggleSound()).toBe(true);
  expect(store().soundEnabled).toBe(false);
  expect(await read()).toMatchObject({ lowQuantityThreshold: 9, soundEnabled: false });
});

test('a user who is given a lesser role loses its rows and its right to delete at once', async () => {
  const { authState } = await openAt('main');
  store().setAuthState({ ...authState, role: 'storekeeper' });
  expect(await store().deleteNotification(idOf('Supply'))).toBe(false);
  expect(await store().deleteOldNotifications()).toBe(false);
  // Only the Supply row passes the filter for the new role. The count stays 3, because a change of
  // role filters the rows but leaves the count, and the service also still counts 3.
  await expectAgreed(['*Supply'], 3);
});

test.each([
  [404, 'hold the defaults, which can be saved', false],
  [403, 'stay as they are saved', true],
])('settings that are answered with %i %s', async (status, _, isKept) => {
  const { email, authState } = await openAt('main');
  const { userId, tenantId } = authState;
  await store().updateSettings({ lowQuantityThreshold: 9 });
  // Without held settings, the update below depends on how the refused load is handled.
  useNotificationStore.setState({ settings: null });
  await service.addFault({
    email,
    method: 'GET',
    path: '/settings/notifications',
    kind: 'refuse',
    status,
    next: isKept ? 1 : 2,
  });
  await store().fetchSettings();
  await store().updateSettings({ emailEnabled: true });
  const { value } = await NotificationService.getNotificationSettings(userId, tenantId);
  // After a 404 the update goes out on top of the defaults, so the saved 9 becomes 5 and e-mail is
  // on. After a 403 nothing is saved: the 9 stays and e-mail remains off.
  expect(value).toMatchObject({ lowQuantityThreshold: isKept ? 9 : 5, emailEnabled: !isKept });
});
