import { readPage } from '@/services/core/listPage';
import type { Query } from '@/services/core/path';
import { failureText, notSent } from '@/utils/failures/failures';
import { readRecord, readText } from '@/utils/values/records';

export interface Failed {
  success: false;
  error: string;
  /** For the user, if `error` isn't. */
  message?: string;
  /** The original error, with its kind and the outcome of a change. */
  failure: unknown;
}

/** The result of an operation that never throws. */
export type UserServiceResult<Data = undefined> = { success: true; data: Data; message?: string } | Failed;

export interface PaginatedList<Item> {
  items: Item[];
  /** In all pages. */
  total: number;
  page: number;
  pageSize: number;
  totalPages: number;
}

/** Converts an operation's return value or error to a result. */
export async function toResult<Success extends object>(
  operation: () => Promise<Success>,
): Promise<({ success: true } & Success) | Failed> {
  try {
    return { ...(await operation()), success: true };
  } catch (failure) {
    return { success: false, error: failureText(failure), failure };
  }
}

/** The reverse, for lists and forms, which handle errors themselves. */
export async function dataOf<Data>(answer: Promise<UserServiceResult<Data>>): Promise<Data> {
  const result = await answer;
  if (!result.success) throw result.failure;
  return result.data;
}

/** Throws without a token: a change must not seem to have been made without a session. */
export function needSession(token: string | null): asserts token is string {
  if (!token) throw notSent('You must be logged in');
}

export const messageOf = (answer: unknown, otherwise: string) =>
  readText(readRecord(answer).message) || otherwise;

export async function readPaginatedList<Item>(
  path: string,
  question: { query: Query; fallback: string },
  readItem: (value: unknown) => Item,
): Promise<PaginatedList<Item>> {
  const page = await readPage(path, { needs: 'pagination', ...question }, readItem);
  const { data: items, limit: pageSize, ...figures } = page;
  return { items, pageSize, ...figures };
}
