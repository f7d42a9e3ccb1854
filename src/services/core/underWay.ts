import { holdSession } from '@/utils/sessionScope';

/** Counts the changes that were sent, answered or heard of: whatever was asked before one may not know of it. */
let changes = 0;

export function noteChange() {
  changes += 1;
}

/** Answers a test for "nothing has changed since now, as far as this device knows". */
export function holdChanges(): () => boolean {
  const mine = changes;
  return () => mine === changes;
}

interface Asked {
  question: string;
  isCurrent: () => boolean;
  answer: Promise<unknown>;
}

/** Answers how to ask so that the same question joins the one that is under way. After a change it is asked anew. */
export function createAsker() {
  let asked: Asked | null = null;
  return function ask<Answer>(question: string, request: () => Promise<Answer>): Promise<Answer> {
    if (asked?.question === question && asked.isCurrent()) return asked.answer as Promise<Answer>;
    const [isUnchanged, isSameSession] = [holdChanges(), holdSession()];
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
