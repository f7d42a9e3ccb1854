import { act, fireEvent, screen } from '@testing-library/react-native';
import { createRef, useState } from 'react';
import { renderPiece } from '@/testing/renderPiece';
import { ListPick } from './ListPick';
import { type Search, type SearchHandle, SearchPick } from './SearchPick';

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

const pageOf = (...data: Item[]) => ({ data, total: data.length });

beforeEach(() => jest.useFakeTimers());

test('a failed search offers another try, and only an empty answer offers to create', async () => {
  const search = jest.fn().mockRejectedValueOnce(new Error('No way')).mockResolvedValue(pageOf());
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
  const search = jest.fn().mockResolvedValue(pageOf(SOAP));
  const onPick = jest.fn();
  const handle = createRef<SearchHandle<Item>>();
  await renderPiece(<SearchPick {...TEXTS} ref={handle} search={search} onPick={onPick} />);
  await act(async () => expect(await handle.current?.find('0123')).toEqual([SOAP]));
  expect(search.mock.calls).toEqual([['0123', { page: 1, limit: 20 }]]);

  await press('Soap');
  expect(onPick).toHaveBeenCalledWith(SOAP);
  expect(screen.getByLabelText('Search goods')).toHaveDisplayValue('');
  expect(button('Soap')).toBeNull();
});

test('what is visible already stays where that is enough; else it is searched anew, as stock changes', async () => {
  const handle = createRef<SearchHandle<Item>>();
  const search = jest.fn().mockResolvedValueOnce(pageOf(SOAP)).mockResolvedValue(pageOf(SALT));
  await renderPiece(<SearchPick {...TEXTS} ref={handle} search={search} />);
  await type('A4');
  await act(async () => expect(await handle.current?.find('A4', true)).toEqual([SOAP]));
  await act(async () => expect(await handle.current?.find('A4')).toEqual([SALT]));
});

test.each([
  ['0123', ''],
  ['0123sa', 'sa'],
  ['01230123', '0123'],
  ['5012345', '5012345'],
])('with "%s" in the field, a scan that has been looked up leaves "%s"', async (text, left) => {
  const handle = createRef<SearchHandle<Item>>();
  const search = jest.fn().mockResolvedValue(pageOf(SOAP));
  await renderPiece(<SearchPick {...TEXTS} ref={handle} search={search} />);
  await act(async () => void handle.current?.find('0123'));
  await type(text);
  await act(async () => handle.current?.clear('0123'));
  expect(screen.getByLabelText('Search goods')).toHaveDisplayValue(left);
});

test('a scanner’s code counts once, and an answer leaves alone what is scanned next', async () => {
  const handle = createRef<SearchHandle<Item>>();
  const onEnter = jest.fn((code: string) => void handle.current?.find(code));
  const search = jest.fn().mockResolvedValue(pageOf(SOAP));
  await renderPiece(<SearchPick {...TEXTS} ref={handle} search={search} onEnter={onEnter} />);
  const field = screen.getByLabelText('Search goods');
  const scan = async (code: string, enters = 1) => {
    for (let end = 1; end <= code.length; end++) fireEvent.changeText(field, code.slice(0, end));
    for (let enter = 0; enter < enters; enter++)
      await act(async () => fireEvent(field, 'submitEditing', { nativeEvent: { text: code } }));
  };
  await scan('0123', 2);
  await scan('0123', 2);
  expect(onEnter).toHaveBeenCalledTimes(2);
  await scan('0123', 0);
  await act(async () => handle.current?.clear('0123'));
  expect(field).toHaveDisplayValue('0123');

  // Behind the last code, whose selection a press into the field has removed.
  await scan('0123');
  fireEvent.changeText(field, '0123400638');
  onEnter.mockImplementationOnce((code) => void handle.current?.clear(code));
  await act(async () => fireEvent(field, 'submitEditing', { nativeEvent: { text: '0123400638' } }));
  expect(onEnter).toHaveBeenLastCalledWith('400638', false);
  expect(field).toHaveDisplayValue('');
});

test.each(['ann smith', 'ann25'])(
  '"%s" is one text for who types on after a first, quick Enter',
  async (text) => {
    await renderPiece(<SearchPick {...TEXTS} search={jest.fn().mockResolvedValue(pageOf())} />);
    const field = screen.getByLabelText('Search goods');
    for (const typed of ['ann', text]) {
      fireEvent.changeText(field, typed);
      await act(async () => fireEvent(field, 'submitEditing', { nativeEvent: { text: typed } }));
    }
    expect(field).toHaveDisplayValue(text);
  },
);

const searchAmong =
  (...all: Item[]): Search<Item> =>
  async (_, { page, limit }) => ({ data: all.slice((page - 1) * limit, page * limit), total: all.length });

const many = (count: number, title: string) =>
  Array.from({ length: count }, (_, index) => ({ id: `${title} ${index}`, title }));

test('every match can be reached in a few requests, and only the last page says that there is nothing', async () => {
  const search = jest.fn(searchAmong(...many(50, 'Brand Soap'), SOAP));
  const pick = { ...TEXTS, limit: 5, onCreate: jest.fn(), countText: (count: number) => `Found ${count}` };
  await renderPiece(<SearchPick {...pick} search={search} />);
  await type('soap');
  for (const shown of [5, 10, 20, 40]) {
    expect(screen.getByText(`Found ${shown}, and more`)).toBeVisible();
    expect(button('Soap')).toBeNull();
    await press('Show More');
  }
  expect(button('Soap')).toBeVisible();
  expect(screen.getByText('Found 51')).toBeVisible();
  expect(button('Show More')).toBeNull();
  expect(search).toHaveBeenCalledTimes(3);
});

test.each([
  ['finds what only a later page holds', [...many(30, 'Salt'), SOAP], 'Soap'],
  ['offers to create what no page holds', many(30, 'Salt'), 'Create "so"'],
])('a host that leaves some matches out %s', async (_, goods, name) => {
  const offers = ({ title }: Item) => title === 'Soap';
  await renderPiece(
    <SearchPick {...TEXTS} search={searchAmong(...goods)} offers={offers} onCreate={jest.fn()} />,
  );
  await type('so');
  expect(button(name)).toBeVisible();
  expect(button('Show More')).toBeNull();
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
