import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import type { Identifier } from '@/domain/identifier';
import { usePagedList } from '@/hooks/data/lists/usePagedList';
import { type SearchOptions, useSearchText } from '@/hooks/data/lists/useSearchText';
import { isByKey } from '@/platform/speech';
import { selectText } from '@/platform/typing';
import type { Paging } from '@/services/core/listPage';
import { PickFrame, type PickProps } from './PickFrame';
import { SearchField } from './SearchField';

/** What a host can do with a search: after a scan, or after creating what wasn't found. */
export interface SearchHandle<Item> {
  /** Searches at once, as if the text had been typed, and answers the matches. Fails when the search does. */
  find(text: string): Promise<Item[]>;
  /** Asks again for the text in the field. */
  reload(): void;
  /** Empties the field, or takes only the text of `find` off again: what has been typed since stays. */
  clear(found?: string): void;
  /** What is typed next takes the place of the text that is there. */
  focus(): void;
}

/** Asks for a page of the records that match a text. */
export type Search<Item> = (text: string, paging: Paging) => Promise<{ data: Item[]; total: number }>;

export interface SearchPickProps<Item> extends PickProps<Item> {
  search: Search<Item>;
  /** How many come at a time; 20 unless given. */
  limit?: number;
  /** For a host that offers only some of the matches. */
  offers?: (item: Item, text: string) => boolean;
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
  const { search, limit = 20, offers = () => true, scope, options, suggests, ref, ...pick } = props;
  const { noun, placeholder, icon, readOnly } = pick;
  const typed = useSearchText({ leastLength: 2, ...options });
  const text = typed.wanted.trim();
  const input = useRef<TextInput>(null);
  const [isSuggesting, setIsSuggesting] = useState(false);
  const [round, setRound] = useState(0);
  // The request of `find`, which the list takes over in place of sending its own.
  const begun = useRef<{ text: string; matches: ReturnType<typeof search> } | null>(null);

  const question = text === '' && !isSuggesting ? null : JSON.stringify([text, scope, round]);
  const list = usePagedList<Item, null>({
    source: question,
    load({ page, limit }) {
      const first = begun.current;
      begun.current = null;
      return first?.text === text ? first.matches : search(text, { page, limit });
    },
    fallback: `Failed to search ${noun}`,
    filters: null,
    pageSize: limit,
  });
  const failure = list.isLoading ? null : list.failure?.message;

  const items = list.rows.filter((item) => offers(item, text));
  const [least, setLeast] = useState({ question, count: 1 });
  const isShort = items.length < (least.question === question ? least.count : 1);
  // A page may hold nothing that the host offers: then the next one is asked for.
  const isGoingOn = isShort && list.hasMore && !list.isLoading && !list.failure;
  const goOn = useEffectEvent(() => list.loadMore());
  useEffect(() => {
    if (isGoingOn) goOn();
  }, [isGoingOn]);
  /** Twice as many each time: nobody presses fifty times on the way to "Rice". */
  function showMore() {
    setLeast({ question, count: 2 * items.length });
    if (list.failure) list.loadMore();
  }
  /** Only the last page can say that there is nothing, and only of a text that nobody has typed on since. */
  const isKnown = items.length > 0 || (list.isCurrent && !list.hasMore && typed.isResting);

  const reload = () => setRound((last) => last + 1);
  const clear = (rest = '') => {
    typed.search(rest);
    setIsSuggesting(false);
    // Stock and credit change: the same text is a new question next time.
    reload();
  };

  useImperativeHandle(ref, () => ({
    find(wanted) {
      const matches = search(wanted.trim(), { page: 1, limit });
      begun.current = { text: wanted.trim(), matches };
      typed.search(wanted);
      reload();
      return matches.then(({ data }) => data);
    },
    reload,
    clear(found = '') {
      const isFound = found !== '' && typed.text.startsWith(found);
      clear(isFound ? typed.text.slice(found.length) : found && typed.text);
    },
    focus() {
      // Typing that has begun goes on.
      if (!input.current || input.current.isFocused()) return;
      input.current.focus();
      selectText(input.current, typed.text);
    },
  }));

  const found = {
    text,
    items: isKnown ? items : undefined,
    failure,
    more: list.hasMore ? { show: showMore, isBusy: list.isLoading } : undefined,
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
        isBusy={list.isLoading}
        keepsFocus
        onFocus={() => setIsSuggesting(Boolean(suggests))}
        {...typed.field}
      />
    </PickFrame>
  );
}
