import type * as Notifications from 'expo-notifications';
import { push } from './push';

type Response = Notifications.NotificationResponse;

const phone: { last: Response | null; report?: (response: Response) => void } = { last: null };

jest.mock('expo-device', () => ({}));
jest.mock('expo-notifications', () => ({
  getLastNotificationResponse: () => phone.last,
  clearLastNotificationResponse: () => {
    phone.last = null;
  },
  addNotificationResponseReceivedListener: (report: typeof phone.report) => {
    phone.report = report;
    return { remove: () => undefined };
  },
}));

const tapOn = (identifier: string, date = 1) =>
  ({
    actionIdentifier: 'open',
    notification: { date, request: { identifier, content: { title: identifier, body: '', data: {} } } },
  }) as unknown as Response;

test('each tap is told once, whether the phone kept it, reports it or does both', () => {
  const listener = jest.fn();
  phone.last = tapOn('Started the app');
  const started = phone.last;
  push.onTap(listener)();
  phone.report?.(started);
  push.onTap(listener);
  phone.last = tapOn('Later');
  phone.report?.(phone.last);
  push.onTap(listener)();
  phone.last = tapOn('Later', 2);
  push.onTap(listener);
  expect(listener.mock.calls.map(([{ title }]) => title)).toEqual(['Started the app', 'Later', 'Later']);
});
