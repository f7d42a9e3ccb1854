import { act, fireEvent, screen } from '@testing-library/react-native';
import { renderPiece } from '@/testing/renderPiece';
import { NoticeBanner } from './NoticeBanner';

test('a notice takes no press that was begun before it could be read', async () => {
  jest.useFakeTimers();
  const close = jest.fn();
  await renderPiece(<NoticeBanner notice={{ title: 'New sale', body: '', data: {} }} onClose={close} />);
  const dismiss = () => fireEvent.press(screen.getByRole('button', { name: 'Dismiss notice' }));
  dismiss();
  expect(close).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(400));
  dismiss();
  expect(close).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
