import { ConsecutiveNumbers } from '@shopify/flash-list/dist/recyclerview/helpers/ConsecutiveNumbers';
import { RenderStackManager } from '@shopify/flash-list/dist/recyclerview/RenderStackManager';

/** The list library is patched for this. A new version that passes without needs that part no more. */
function openList() {
  const library = new RenderStackManager();
  /** Returns each row's key and record. */
  return (records: string, visible: number) => {
    library.sync(
      (index) => records.charAt(index),
      () => 'card',
      new ConsecutiveNumbers(0, visible - 1),
      records.length,
    );
    return Array.from(library.getRenderStack(), ([key, { index }]) => ({
      key,
      record: records.charAt(index),
    }));
  };
}

test.each([
  // One record would have two rows.
  ['abc', 'bc', 1],
  // A row would remain beyond the end.
  ['abcdef', 'cdexy', 2],
])('when a search turns the records %s into %s, each has one row', (former, found, visible) => {
  const draw = openList();
  draw(former, former.length);
  const drawn = draw(found, visible).map(({ record }) => record);
  expect(drawn.sort()).toEqual([...found]);
});

test('the row of a deleted record, which may have the focus, goes to no other', () => {
  const draw = openList();
  const former = draw('abcd', 3);
  const kept = former.filter(({ record }) => record !== 'b');
  const drawn = draw('acd', 3);
  expect(drawn).toEqual(expect.arrayContaining(kept));
  expect(drawn.map(({ key }) => key)).not.toContain(former.find(({ record }) => record === 'b')?.key);
});
