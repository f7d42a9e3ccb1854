import { parseTypedDay } from './dates';
import { parseTypedNumber } from './numbers';

/** What is wrong with a number that may be left empty. */
export const numberProblem = (text: string) =>
  text.trim() && parseTypedNumber(text) === null ? 'Enter a number' : undefined;

/** The same for one that has to be there. */
export const neededNumberProblem = (text: string) =>
  parseTypedNumber(text) === null ? 'Enter a number' : undefined;

/** The same for a calendar day that may be left empty. */
export const dayProblem = (text: string) =>
  text.trim() && !parseTypedDay(text) ? 'Invalid date format. Use YYYY-MM-DD' : undefined;
