import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Button } from '@/components/ui/Button';
import { ChoiceChips } from '@/components/ui/fields/choices/ChoiceChips';
import { renderPiece } from '@/testing/renderPiece';
import { HistoryFilters } from './HistoryFilters';

const MARCH = { startDate: '2026-03-01', endDate: '2026-03-31' };
const KINDS = [
  { value: '', label: 'All' },
  { value: 'payment', label: 'Payment' },
];
const onApply = jest.fn();

function Host() {
  const [isOpen, setIsOpen] = useState(true);
  const [filters, setFilters] = useState<typeof MARCH & { kind?: string }>(MARCH);
  onApply.mockImplementation(setFilters);
  return (
    <>
      <Button title="Close" onPress={() => setIsOpen(false)} />
      <HistoryFilters
        title="Filter"
        filters={filters}
        initial={MARCH}
        onApply={onApply}
        onReset={() => setFilters(MARCH)}
        controls={(choice) => <ChoiceChips label="Kind" options={KINDS} {...choice('kind')} />}
        isOpen={isOpen}
      />
    </>
  );
}

afterAll(() => jest.useRealTimers());

const pause = () => act(() => jest.advanceTimersByTimeAsync(600));

test('a half-typed date holds nothing back, and takes effect once it is whole, also after the panel was closed', async () => {
  await renderPiece(<Host />);
  jest.useFakeTimers();
  fireEvent.changeText(screen.getByLabelText('From'), '2026-03-');
  fireEvent.press(screen.getByRole('radio', { name: 'Payment' }));
  await pause();
  expect(onApply.mock.calls).toEqual([[{ ...MARCH, kind: 'payment' }]]);
  expect(screen.getByText('Enter a valid date as YYYY-MM-DD')).toBeTruthy();

  fireEvent.changeText(screen.getByLabelText('From'), '2026-03-05');
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(screen.queryByLabelText('From')).toBeNull();
  await pause();
  expect(onApply.mock.lastCall).toEqual([{ ...MARCH, kind: 'payment', startDate: '2026-03-05' }]);
});
