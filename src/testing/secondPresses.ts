/**
 * Two buttons, each 44 points high, one above the other: the first from 100 to 144, the other from 144. A
 * press at 140 hits the first one and changes something. Some milliseconds later, there is another press.
 */
interface SecondPress {
  name: string;
  /** The effect on its button: `move` moves both up by 20 points, `go` replaces it by the other one. */
  change?: 'move' | 'go' | 'rename';
  /** The second press's position, and what is there by then. */
  y: number;
  meets: 'first' | 'other';
  after: number;
  counts: boolean;
}

export const SECOND_PRESSES: readonly SecondPress[] = [
  { name: 'on the same button', y: 140, meets: 'first', after: 100, counts: true },
  {
    name: 'on the same button, which has moved',
    change: 'move',
    y: 120,
    meets: 'first',
    after: 100,
    counts: true,
  },
  {
    name: 'on what has moved into its place',
    change: 'move',
    y: 140,
    meets: 'other',
    after: 200,
    counts: false,
  },
  { name: 'on what has replaced it', change: 'go', y: 130, meets: 'other', after: 200, counts: false },
  {
    name: 'on a button of another name',
    change: 'rename',
    y: 140,
    meets: 'first',
    after: 200,
    counts: false,
  },
  { name: 'beside a button that has stayed', y: 150, meets: 'other', after: 100, counts: true },
  { name: 'that lies elsewhere', change: 'go', y: 108, meets: 'other', after: 100, counts: true },
  { name: 'once that could be seen', change: 'go', y: 140, meets: 'other', after: 600, counts: true },
];
