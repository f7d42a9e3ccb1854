import { holdSession } from '@/utils/sessionScope';

/**
 * Counts the changes that were sent, answered or heard of: whatever was asked before one may not know of it. Those that
 * can touch what the suppliers are owed are counted apart, since reading that takes many requests.
 */
const changes = { all: 0, supplierDebt: 0 };

type Counted = keyof typeof changes;

/** In an address or a notice's kind. Money that has moved may have gone to a supplier, and a general notice tells nothing. */
const OF_SUPPLIER_DEBT = /suppl|return|cash|bank|general/;

/** @param what the address that a change was sent to, or the kind of a notice; without it anything may have changed */
export function noteChange(what?: string) {
  changes.all += 1;
  if (what === undefined || OF_SUPPLIER_DEBT.test(what)) changes.supplierDebt += 1;
}

/** Answers a test for "nothing has changed since now, as far as this device knows". */
export function holdChanges(among: Counted = 'all'): () => boolean {
  const mine = changes[among];
  return () => mine === changes[among];
}

interface Asked {
  question: string;
  isCurrent: () => boolean;
  answer: Promise<unknown>;
}

/** Answers how to ask so that the same question joins the one that is under way. After a change it is asked anew. */
export function createAsker(among?: Counted) {
  let asked: Asked | null = null;
  return function ask<Answer>(question: string, request: () => Promise<Answer>): Promise<Answer> {
    if (asked?.question === question && asked.isCurrent()) return asked.answer as Promise<Answer>;
    const [isUnchanged, isSameSession] = [holdChanges(among), holdSession()];
    const answer = request();
    const mine = { question, isCurrent: () => isUnchanged() && isSameSession(), answer };
    const forget = () => {
      if (asked === mine) asked = null;
    };
    asked = mine;
    answer.then(forget, forget);
    return answer;
  };
}
