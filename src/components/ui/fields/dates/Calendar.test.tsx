import { fireEvent, screen } from '@testing-library/react-native';
import { renderPiece } from '@/testing/renderPiece';
import { Calendar } from './Calendar';

test('a day is picked from any month, leap days included', async () => {
  const onPick = jest.fn();
  await renderPiece(<Calendar chosen="2025-01-31" today="2025-06-01" onPick={onPick} />);
  const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

  press('Previous year');
  press('Next month');
  expect(screen.getByText('February 2024')).toBeVisible();
  press('February 29, 2024');
  expect(onPick).toHaveBeenLastCalledWith('2024-02-29');

  press('Next year');
  expect(screen.queryByText('29')).toBeNull();
  press('February 1, 2025');
  expect(onPick).toHaveBeenLastCalledWith('2025-02-01');
});
