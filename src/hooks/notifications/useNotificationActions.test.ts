import { act, renderHook } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { useNotificationStore } from '@/stores/notifications/useNotificationStore';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { openDialog } from '@/stores/ui/overlays';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useNotificationActions } from './useNotificationActions';

const service = testing(API_CONFIG.BASE_URL);

test.each([
  [false, "You don't have any notifications older than 7 days"],
  [true, 'This will delete all old notifications (older than 7 days)'],
])('old notifications that may lie behind the latest (%s) can be cleared', async (hasMore, question) => {
  const { email, password } = userOf(await service.createBusiness({ products: 1 }), 'admin');
  await useAuthStore.getState().login(email, password);
  useNotificationStore.setState({ notifications: [], hasMore });
  const { result } = renderHook(() => useNotificationActions({ markAllQuestion: String, refreshed: '' }));
  act(() => void result.current.clearOld());
  expect(openDialog()?.message).toContain(question);
  act(() => openDialog()?.answer(false));
});
