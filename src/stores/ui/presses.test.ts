import { SECOND_PRESSES } from '@/testing/secondPresses';
import { useOverlays } from './overlays';
import { askBack, hitsUnseen, rememberPress, spotOfKey } from './presses';

/** A view as phones report it. */
function viewAt(y: number) {
  const view = {
    y,
    textContent: 'Retail',
    isConnected: true,
    getBoundingClientRect: () => ({ x: 0, y: view.y, height: 44 }),
  };
  return view;
}

beforeAll(() => jest.useFakeTimers());
afterAll(() => jest.useRealTimers());

test.each(SECOND_PRESSES)('a second press $name', ({ change, y, meets, after, counts }) => {
  // The previous case is over.
  jest.advanceTimersByTime(1000);
  const views = { first: viewAt(100), other: viewAt(144) };
  const picture = { parentElement: views.first, getBoundingClientRect: () => ({ height: 20 }) };
  rememberPress(picture, { x: 50, y: 140 });
  if (change === 'move') views.first.y -= 20;
  if (change === 'go') views.first.isConnected = false;
  if (change === 'rename') views.first.textContent = 'Wholesale';
  jest.advanceTimersByTime(after);
  expect(hitsUnseen(views[meets], { x: 50, y })).toBe(!counts);
});

test('slow hands don’t reach what their first press has brought to the front', () => {
  const [menu, question] = [
    { id: Symbol(), depth: 1 },
    { id: Symbol(), depth: 1 },
  ];
  const spot = { x: 50, y: 140 };
  for (const [before, after] of [
    [[], [question]],
    [[menu], [question]],
    [[menu, question], [menu]],
  ]) {
    useOverlays.setState({ layers: before });
    rememberPress(viewAt(100), spot);
    useOverlays.setState({ layers: after });
    const field = { ...viewAt(100), tagName: 'RN:TextInput' };
    jest.advanceTimersByTime(300);
    expect(hitsUnseen(field, spot)).toBe(true);
    jest.advanceTimersByTime(500);
    expect(hitsUnseen(viewAt(100), spot)).toBe(true);
    // Quick hands already go on typing.
    expect(hitsUnseen(field, spot)).toBe(false);
    jest.advanceTimersByTime(200);
    expect(hitsUnseen(viewAt(100), spot)).toBe(false);
  }
});

test('slow hands don’t answer a button that asks back, even if it has moved', () => {
  const cancel = viewAt(100);
  rememberPress(cancel, spotOfKey(cancel));
  askBack();
  Object.assign(cancel, { y: 160, textContent: 'Confirm' });
  jest.advanceTimersByTime(800);
  expect(hitsUnseen(cancel, spotOfKey(cancel))).toBe(true);
  // Who aims at it has seen it.
  expect(hitsUnseen(cancel, { x: 50, y: 170 })).toBe(false);
  jest.advanceTimersByTime(200);
  expect(hitsUnseen(cancel, spotOfKey(cancel))).toBe(false);
});
