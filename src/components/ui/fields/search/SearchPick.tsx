import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import type { Identifier } from '@/domain/identifier';
import { type SearchOptions, useSearchText } from '@/hooks/data/lists/useSearchText';
import { useLoad } from '@/hooks/data/useLoad';
import { isByKey } from '@/platform/speech';
import { PickFrame, type PickProps } from './PickFrame';
import { SearchField } from './SearchField';

/** What a host can do with a search: after a scan, or after creating what wasn't found. */
export interface SearchHandle<Item> {
  /** Searches at once, as if the text had been typed, and answers the matches. Fails when the search does. */
  find(text: string): Promise<Item[]>;
  /** Asks again for the text in the field. */
  reload(): void;
  clear(): void;
  focus(): void;
}

export interface SearchPickProps<Item> extends PickProps<Item> {
  /** Asks for the first matches. */
  search: (text: string) => Promise<Item[]>;
  /** Names whatever else the matches depend on, such as a facility: when it changes they are asked for anew. */
  scope?: string;
  /** When a search starts: by default 500 ms after the last key, from two characters on. */
  options?: SearchOptions;
  /** A press of the empty field offers what the search finds for no text. */
  suggests?: boolean;
  ref?: Ref<SearchHandle<Item>>;
}

/** Finds records of the service by a text and hands on the one that is picked; then the next can be searched for. */
export function SearchPick<Item extends { id: Identifier }>(props: SearchPickProps<Item>) {
  const { search, scope, options, suggests, ref, ...pick } = props;
  const { noun, placeholder, icon, readOnly } = pick;
  const typed = useSearchText({ leastLength: 2, ...options });
  const text = typed.wanted.trim();
  const input = useRef<TextInput>(null);
  const [isSuggesting, setIsSuggesting] = useState(false);
  const [round, setRound] = useState(0);
  // The request of `find`, which the list takes over in place of sending its own.
  const begun = useRef<{ text: string; matches: Promise<Item[]> } | null>(null);

  const ask = () => {
    const matches = begun.current?.text === text ? begun.current.matches : search(text);
    begun.current = null;
    return matches;
  };
  const question = text === '' && !isSuggesting ? null : JSON.stringify([text, scope, round]);
  const { data, failure, isLoading } = useLoad(question, ask, `Failed to search ${noun}`);
  const reload = () => setRound((last) => last + 1);
  const clear = () => {
    typed.search('');
    setIsSuggesting(false);
    // Stock and credit change: the same text is a new question next time.
    reload();
  };

  useImperativeHandle(ref, () => ({
    find(wanted) {
      const matches = search(wanted.trim());
      begun.current = { text: wanted.trim(), matches };
      typed.search(wanted);
      reload();
      return matches;
    },
    reload,
    clear,
    focus: () => input.current?.focus(),
  }));

  const found = {
    text,
    // "Nothing found" isn't said of a text that has been typed on since.
    items: data?.length === 0 && !typed.isResting ? undefined : data,
    failure: isLoading ? null : failure?.message,
    waitingText: `Searching ${noun}...`,
    retry: reload,
    done() {
      if (isByKey()) input.current?.focus();
      clear();
    },
  };
  return (
    <PickFrame pick={pick} found={question === null ? null : found}>
      <SearchField
        label={`Search ${noun}`}
        placeholder={placeholder}
        icon={icon}
        readOnly={readOnly}
        inputRef={input}
        isBusy={isLoading}
        onFocus={() => setIsSuggesting(Boolean(suggests))}
        {...typed.field}
      />
    </PickFrame>
  );
}
