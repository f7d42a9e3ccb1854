import { lineGeometry } from './lineGeometry';

test.each([
  [
    [0, 500, 1000],
    [0, 1000],
    [
      [45, 120],
      [95, 70],
      [145, 20],
    ],
  ],
  [[-99], [-99, 1], [[95, 120]]],
  [
    [0, Number.NaN, 0],
    [0, 1],
    [
      [45, 120],
      [145, 120],
    ],
  ],
])('the values %j are drawn on the scale %j', (values, scale, places) => {
  const { levels, points } = lineGeometry(
    values.map((value) => ({ value, label: 'Day' })),
    185,
    150,
  );
  expect([levels[0]?.value, levels[5]?.value]).toEqual(scale);
  expect(points.map(({ x, y }) => [x, y])).toEqual(places);
});
