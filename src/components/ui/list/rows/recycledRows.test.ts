import { ConsecutiveNumbers } from '@shopify/flash-list/dist/recyclerview/helpers/ConsecutiveNumbers';
import { RenderStackManager } from '@shopify/flash-list/dist/recyclerview/RenderStackManager';

/** The list library is patched for this. A new version that passes without needs that part no more. */
test.each([
  // One record would have two rows.
  ['abc', 'bc', 1],
  // A row would remain beyond the end.
  ['abcdef', 'cdexy', 2],
])('when a search turns the records %s into %s, each has one row', (former, found, visible) => {
  const library = new RenderStackManager();
  const draw = (records: string, count: number) =>
    library.sync(
      (index) => records.charAt(index),
      () => 'card',
      new ConsecutiveNumbers(0, count - 1),
      records.length,
    );
  draw(former, former.length);
  draw(found, visible);
  const drawn = Array.from(library.getRenderStack().values(), ({ index }) => found.charAt(index));
  expect(drawn.sort()).toEqual([...found]);
});
