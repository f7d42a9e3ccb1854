import { fireEvent, screen } from '@testing-library/react-native';
import { renderPiece } from '@/testing/renderPiece';
import { sinceLastMonth } from '@/utils/values/periods';
import { PeriodDialog } from './PeriodDialog';

const MARCH = { startDate: '2026-03-01', endDate: '2026-03-15' };
const press = (name: string) => fireEvent.press(screen.getByLabelText(name));

test('a preset only fills the fields, nothing but a sound period is applied, and a default can’t be reset', async () => {
  const [onApply, onClose] = [jest.fn(), jest.fn()];
  await renderPiece(<PeriodDialog value={MARCH} resetTo={MARCH} onApply={onApply} onClose={onClose} />);
  expect(screen.queryByLabelText('Reset')).toBeNull();
  fireEvent.changeText(screen.getByLabelText('To Date:'), '2026-02-28');
  press('Apply');
  expect(screen.getByText("The end date can't be before the start date")).toBeTruthy();
  press('Last 30 Days');
  expect(onApply).not.toHaveBeenCalled();
  expect(onClose).not.toHaveBeenCalled();

  press('Apply');
  expect(onApply).toHaveBeenCalledWith(sinceLastMonth());
  expect(onClose).toHaveBeenCalledTimes(1);
});
