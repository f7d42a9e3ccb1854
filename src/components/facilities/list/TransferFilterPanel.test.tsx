import { fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Button } from '@/components/ui/Button';
import { renderPiece } from '@/testing/renderPiece';
import { TransferFilterPanel } from './TransferFilterPanel';

const onFilter = jest.fn();

function Host() {
  const [endDate, setEndDate] = useState('2026-03-10');
  return (
    <>
      <Button title="Midnight" onPress={() => setEndDate('2026-03-11')} />
      <TransferFilterPanel filters={{ status: '', startDate: '2026-03-01', endDate }} onFilter={onFilter} />
    </>
  );
}

test('filters that are open at midnight go on with the new day', async () => {
  await renderPiece(<Host />);
  const from = screen.getByLabelText('From');
  fireEvent.changeText(from, '2026-03-0');
  expect(onFilter).not.toHaveBeenCalled();
  fireEvent.changeText(from, '2026-03-01');
  fireEvent.press(screen.getByRole('button', { name: 'Midnight' }));
  fireEvent.changeText(from, '2026-03-05');
  expect(onFilter).toHaveBeenLastCalledWith({ status: '', startDate: '2026-03-05', endDate: '2026-03-11' });
});
