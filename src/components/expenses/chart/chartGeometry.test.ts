import { barHeight, centreAmount, chartItems, lineGeometry, slicePaths } from './chartGeometry';

const itemsOf = (...data: number[]) =>
  chartItems({ labels: data.map((_, index) => `Type ${index}`), datasets: [{ data }] });

test('a colour belongs to the position among all types, and the palette starts over', () => {
  const items = itemsOf(75, 0, 25, ...Array(18).fill(0));
  expect(items[2]).toMatchObject({ color: '#FFCE56', share: 25 });
  expect(items[20]).toMatchObject({ color: '#FF6384', share: 0 });
});

test('slices follow each other clockwise from 3 o’clock, and a single one is a disc', () => {
  expect(slicePaths([3, 1], 280)[1]).toMatch(/^M 140 140 L 140.000 20.000 A .* 260.000 140.000 Z$/);
  expect(slicePaths([5], 280)).toEqual([
    'M 260.000 140.000 A 120 120 0 0 1 20.000 140.000 A 120 120 0 0 1 260.000 140.000 Z',
  ]);
});

test('line and bars are scaled to the highest value, also when that is nothing', () => {
  expect(lineGeometry(itemsOf(200, 0, 100))).toMatchObject({
    width: 250,
    area: '55,20 125,170 195,95 195,170 55,170',
  });
  expect(lineGeometry(itemsOf(0)).grid.map(({ value }) => value)).toEqual([0, 0.25, 0.5, 0.75, 1]);
  expect([barHeight(200, 200), barHeight(0, 0)]).toEqual([160, 4]);
});

test('only amounts above a thousand are shortened', () => {
  expect([1000, 1500].map((value) => centreAmount(value, String))).toEqual(['1000', '1.5K']);
});
