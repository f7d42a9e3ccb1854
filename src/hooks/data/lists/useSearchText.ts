import { type SetStateAction, useEffect, useState } from 'react';

export interface SearchOptions {
  /** The debounce delay in milliseconds. */
  pause?: number;
  /** Shorter texts don't start a search. */
  leastLength?: number;
  /** The initial text, if a search is kept when its screen closes. */
  initial?: string;
}

/** The text in a search field, and the debounced text to search for. */
export function useSearchText({ pause = 500, leastLength = 0, initial = '' }: SearchOptions = {}) {
  const [text, setText] = useState(initial);
  const [rested, setRested] = useState(initial);

  useEffect(() => {
    const timer = setTimeout(() => setRested(text), pause);
    return () => clearTimeout(timer);
  }, [text, pause]);

  /** Searches without a delay. */
  const search = (next: SetStateAction<string>) => {
    setText(next);
    setRested(next);
  };

  return {
    text,
    /** Empty while the text is too short. */
    wanted: rested.trim().length < leastLength ? '' : rested,
    isResting: text === rested,
    search,
    /** The props for the search field. */
    field: { value: text, onChange: setText, onSearch: search },
  };
}
