/**
 * Two buttons, 44 points high, lie one below the other: the first from 100 to 144, the other from 144 on. A press at 140
 * meets the first and changes something; after some milliseconds comes another one.
 */
interface SecondPress {
  name: string;
  /** What the first press does to its button. Moving takes both 20 points up, going brings the other into its place. */
  change?: 'move' | 'go' | 'rename';
  /** Where the second comes down, and what lies there by then. */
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
