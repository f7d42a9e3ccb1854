import { act, fireEvent, screen } from '@testing-library/react-native';
import { createRef, useState } from 'react';
import { renderPiece } from '@/testing/renderPiece';
import { ListPick } from './ListPick';
import { type SearchHandle, SearchPick } from './SearchPick';

const SOAP = { id: '1', title: 'Soap' };
const SALT = { id: '2', title: 'Salt' };
type Item = typeof SOAP;
const TEXTS = { noun: 'goods', placeholder: 'Search...', describe: (item: Item) => item };

const button = (name: string) => screen.queryByRole('button', { name });
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));
async function type(text: string) {
  fireEvent.changeText(screen.getByLabelText('Search goods'), text);
  await act(() => jest.advanceTimersByTimeAsync(500));
}

beforeEach(() => jest.useFakeTimers());

test('a failed search offers another try, and only an empty answer offers to create', async () => {
  const search = jest.fn().mockRejectedValueOnce(new Error('No way')).mockResolvedValue([]);
  const onCreate = jest.fn();
  await renderPiece(<SearchPick {...TEXTS} search={search} onCreate={onCreate} />);
  await type('s');
  expect(search).not.toHaveBeenCalled();

  await type(' so ');
  expect(screen.getByText('No way')).toBeVisible();
  expect(button('Create "so"')).toBeNull();
  await press('Try Again');
  await press('Create "so"');
  expect(onCreate).toHaveBeenCalledWith('so');
});

test('an awaited search sends one request, answers its matches and lists them', async () => {
  const search = jest.fn().mockResolvedValue([SOAP]);
  const onPick = jest.fn();
  const handle = createRef<SearchHandle<Item>>();
  await renderPiece(<SearchPick {...TEXTS} ref={handle} search={search} onPick={onPick} />);
  await act(async () => expect(await handle.current?.find('0123')).toEqual([SOAP]));
  expect(search.mock.calls).toEqual([['0123']]);

  await press('Soap');
  expect(onPick).toHaveBeenCalledWith(SOAP);
  expect(screen.getByLabelText('Search goods')).toHaveDisplayValue('');
  expect(button('Soap')).toBeNull();
});

function Host() {
  const [chosen, setChosen] = useState<Item | null>(null);
  const choice = { chosen, onPick: setChosen, onRemove: () => setChosen(null) };
  return (
    <ListPick
      {...TEXTS}
      {...choice}
      items={[SOAP, SALT]}
      searchIn={({ title }) => [title]}
      onRetry={jest.fn()}
    />
  );
}

test('a held list is narrowed by the text and makes way for the chosen record', async () => {
  await renderPiece(<Host />);
  await type('AL');
  expect(button('Soap')).toBeNull();
  await press('Salt');
  expect(button('Salt')).toBeNull();
  await press('Remove Salt');
  expect(button('Soap')).toBeVisible();
});
