import { createHash } from 'node:crypto';

let count = 0;

/** A new id. The sequence is fixed, so that the demo business has the same ones at every start. */
export function newId(): string {
  count += 1;
  const hex = createHash('md5').update(String(count)).digest('hex');
  return hex.replace(/^(.{8})(.{4})(.{4})(.{4})(.{12})$/, '$1-$2-$3-$4-$5');
}
