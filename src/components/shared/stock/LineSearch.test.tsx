import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { AccessibilityInfo } from 'react-native';
import { readProduct } from '@/domain/products/product';
import { type StockLine, startLine } from '@/domain/products/stockLine';
import { renderPiece } from '@/testing/renderPiece';
import { LineSearch } from './LineSearch';
import { StockLines } from './StockLines';

const GOODS = ['Tea', 'Rice'].map((name) => readProduct({ id: name, name }));

function Form() {
  const [lines, setLines] = useState<StockLine[]>([]);
  return (
    <>
      <LineSearch
        ref={null}
        lines={lines}
        start={startLine}
        onAdd={setLines}
        search={async () => ({ data: GOODS, total: GOODS.length })}
        suggests
      />
      <StockLines title="Products" search={{ current: null }} value={lines} onChange={setLines}>
        {() => null}
      </StockLines>
    </>
  );
}

test('each product that is added is told, but not that another one is removed', async () => {
  jest.useFakeTimers();
  await renderPiece(<Form />);
  const press = async (name: string | RegExp) => {
    fireEvent.press(screen.getByRole('button', { name }));
    await act(() => jest.advanceTimersByTimeAsync(3000));
  };
  const add = async (name: RegExp) => {
    await act(async () => fireEvent(screen.getByLabelText('Search products'), 'focus'));
    await press(name);
  };
  await add(/^Tea/);
  await add(/^Rice/);
  await press('Remove Rice');
  await add(/^Rice/);
  await press('Remove Tea');
  const told = jest.mocked(AccessibilityInfo.announceForAccessibilityWithOptions).mock.calls;
  expect(told.map(([text]) => text)).toEqual(['Added Tea', 'Added Rice', 'Added Rice']);
});
