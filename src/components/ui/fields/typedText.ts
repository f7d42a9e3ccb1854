import { Platform } from 'react-native';
import { parseTypedNumber } from '@/utils/values/numbers';

/** The iOS number keyboard only has one decimal key, which is a comma in many regions. */
export function hasCommaKeyOnly(): boolean {
  return Platform.OS === 'ios' && (1.5).toLocaleString().includes(',');
}

/** Replaces the comma that was just typed by a point. Existing commas are kept. */
export function withPointForComma(before: string, after: string): string {
  const place = [...after].findIndex((sign, index) => sign === ',' && before[index] !== ',');
  return place < 0 ? after : `${after.slice(0, place)}.${after.slice(place + 1)}`;
}

/** Cuts off a typed number's excess decimals. Invalid input is kept, to be reported as an error. */
export function cutDecimals(text: string, decimals: number): string {
  const point = text.indexOf('.');
  return point < 0 || parseTypedNumber(text) === null ? text : text.slice(0, point + 1 + decimals);
}
