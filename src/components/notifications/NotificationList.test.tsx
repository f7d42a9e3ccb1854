import { act } from '@testing-library/react-native';
import { readNotification } from '@/domain/notifications/notification';
import { useNotificationStore } from '@/stores/notifications/useNotificationStore';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { useOverlays } from '@/stores/ui/overlays';
import { renderPiece } from '@/testing/renderPiece';
import { NotificationList } from './NotificationList';

const ADMIN = { id: 1, tenantId: 1, tenantUserRole: 'admin' };

test.each([
  ['one arrives', ['tea', 'milk'], ['bread', 'tea', 'milk'], true],
  ['the first is deleted', ['tea', 'milk'], ['milk'], false],
  ['the first is deleted as another arrives', ['tea', 'milk'], ['bread', 'milk'], true],
  ['the list is loaded', [], ['tea', 'milk'], false],
])('when %s, from %j to %j, presses are held back: %s', async (_, before, after, isHeld) => {
  useAuthStore.setState({ user: ADMIN as never, isAuthenticated: true, userType: 'main' });
  const show = (ids: string[]) =>
    useNotificationStore.setState({ notifications: ids.map((id) => readNotification({ id })) });
  show(before);
  await renderPiece(<NotificationList rows={[]} actions={{} as never} onOpen={jest.fn()} empty={null} />);
  useOverlays.setState({ arePressesBlocked: false });
  act(() => show(after));
  expect(useOverlays.getState().arePressesBlocked).toBe(isHeld);
});
