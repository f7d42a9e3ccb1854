import { Platform } from 'react-native';
import { parseTypedNumber } from '@/utils/values/numbers';

/** The number keyboard of iOS has one key for decimals, and in many regions that is a comma. */
export function hasCommaKeyOnly(): boolean {
  return Platform.OS === 'ios' && (1.5).toLocaleString().includes(',');
}

/** The text after a press of the comma key, with a point in that comma's place. Commas that were there stay. */
export function withPointForComma(before: string, after: string): string {
  const place = [...after].findIndex((sign, index) => sign === ',' && before[index] !== ',');
  return place < 0 ? after : `${after.slice(0, place)}.${after.slice(place + 1)}`;
}

/** A typed number without the decimals beyond so many. What is no number stays, to be refused as it stands. */
export function cutDecimals(text: string, decimals: number): string {
  const point = text.indexOf('.');
  return point < 0 || parseTypedNumber(text) === null ? text : text.slice(0, point + 1 + decimals);
}
