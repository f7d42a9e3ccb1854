import { useEffect, useState } from 'react';

export interface SearchOptions {
  /** How long the typing has to rest before a search starts, in milliseconds. */
  pause?: number;
  /** Shorter texts search for nothing. */
  leastLength?: number;
  /** What the field starts with, where a search outlasts its screen. */
  initial?: string;
}

/** The text of a search field, and the text to search for, which follows once the typing rests. */
export function useSearchText({ pause = 500, leastLength = 0, initial = '' }: SearchOptions = {}) {
  const [text, setText] = useState(initial);
  const [rested, setRested] = useState(initial);

  useEffect(() => {
    const timer = setTimeout(() => setRested(text), pause);
    return () => clearTimeout(timer);
  }, [text, pause]);

  /** Searches at once. */
  const search = (next: string) => {
    setText(next);
    setRested(next);
  };

  return {
    text,
    /** Empty while the text is too short. */
    wanted: rested.trim().length < leastLength ? '' : rested,
    isResting: text === rested,
    search,
    /** What a search field needs. */
    field: { value: text, onChange: setText, onSearch: search },
  };
}
