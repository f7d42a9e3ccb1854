import { endsAndNeighbours, firstFive, fiveAround } from './pageNumbers';

test.each([
  [firstFive, 7, 9, [1, 2, 3, 4, 5]],
  [firstFive, 1, 2, [1, 2]],
  [fiveAround, 1, 10, [1, 2, 3, 4, 5]],
  [fiveAround, 5, 10, [3, 4, 5, 6, 7]],
  [fiveAround, 10, 10, [6, 7, 8, 9, 10]],
  [fiveAround, 3, 3, [1, 2, 3]],
  [endsAndNeighbours, 1, 7, [1, 2, 3, 4, 5, 6, 7]],
  [endsAndNeighbours, 1, 8, [1, 2, 8]],
  [endsAndNeighbours, 4, 10, [1, 3, 4, 5, 10]],
  [endsAndNeighbours, 10, 10, [1, 9, 10]],
])('%p on page %d of %d offers %j', (numbers, page, lastPage, offered) => {
  expect(numbers(page, lastPage)).toEqual(offered);
});
