import { holdSession } from '@/utils/sessionScope';

/** How many changes have been sent or answered: whatever was asked before one of them may not know of it. */
let changes = 0;

export function noteChange() {
  changes += 1;
}

/** A question that takes longer than any request may hang on a connection that the phone has lost in its sleep. */
const PATIENCE = 30_000;

interface Asked {
  question: string;
  changes: number;
  startedAt: number;
  isSameSession: () => boolean;
  answer: Promise<unknown>;
}

/**
 * Answers how to ask so that the same question joins the one that is under way. After a change on this device it is
 * asked anew.
 */
export function createAsker() {
  let asked: Asked | null = null;
  return function ask<Answer>(question: string, request: () => Promise<Answer>): Promise<Answer> {
    const isSame = asked?.question === question && asked.changes === changes && asked.isSameSession();
    if (asked && isSame && Date.now() - asked.startedAt < PATIENCE) return asked.answer as Promise<Answer>;
    const answer = request();
    const mine = { question, changes, startedAt: Date.now(), isSameSession: holdSession(), answer };
    const forget = () => {
      if (asked === mine) asked = null;
    };
    asked = mine;
    answer.then(forget, forget);
    return answer;
  };
}
