import { act, fireEvent, screen } from '@testing-library/react-native';
import { NetworkErrorProvider } from '@/hooks/data/useNetworkError';
import { reloadIfReplaced } from '@/platform/sharedCode';
import { noteConnection } from '@/services/core/reconnect';
import { renderPiece } from '@/testing/renderPiece';
import { lazyScreen } from './lazyScreen';

jest.mock('@/platform/sharedCode', () => ({ loadSharedCode: async () => {}, reloadIfReplaced: jest.fn() }));

test('a press on "Try Again" looks for a new version also while the app tries by itself', async () => {
  const load = jest.fn().mockRejectedValue(new Error('Not found'));
  const Route = lazyScreen(load);
  await renderPiece(
    <NetworkErrorProvider>
      <Route />
    </NetworkErrorProvider>,
  );
  const tryAgain = await screen.findByRole('button', { name: 'Try Again' });
  load.mockReturnValueOnce(new Promise(() => {}));
  await act(async () => noteConnection(true));
  expect(load).toHaveBeenCalledTimes(2);
  await act(async () => fireEvent.press(tryAgain));
  expect(reloadIfReplaced).toHaveBeenCalled();
});
