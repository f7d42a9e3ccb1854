import { parseTypedDay } from './dates';
import { parseTypedNumber } from './numbers';

/** The error of an optional number. */
export const numberProblem = (text: string) =>
  text.trim() && parseTypedNumber(text) === null ? 'Enter a number' : undefined;

/** The error of a required number. */
export const neededNumberProblem = (text: string) =>
  parseTypedNumber(text) === null ? 'Enter a number' : undefined;

/** The error of a payment's amount, whatever it is, once another user has settled the debt. */
export const NOTHING_OWED = 'Nothing is owed any more';

/** The error of an optional date. */
export const dayProblem = (text: string) =>
  text.trim() && !parseTypedDay(text) ? 'Invalid date format. Use YYYY-MM-DD' : undefined;
