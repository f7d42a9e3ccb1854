import { useRef, useState } from 'react';
import { Keyboard, type TextInput } from 'react-native';
import type { Identifier } from '@/domain/identifier';
import { isByKey } from '@/platform/speech';
import { PickFrame, type PickProps } from './PickFrame';
import { SearchField } from './SearchField';

export interface ListPickProps<Item> extends PickProps<Item> {
  /** Missing while they are on their way, or couldn't be loaded. */
  items: readonly Item[] | undefined;
  /** More are on their way: finding none proves nothing yet. */
  isPart?: boolean;
  /** The texts of a record in which the typed one is looked for, whatever its case. */
  searchIn: (item: Item) => string[];
  /** Why the records couldn't be loaded. */
  failure?: string | null;
  onRetry: () => void;
  /** Shorter texts show nothing. Without it the whole list shows while none is chosen, and on a press of the field. */
  leastLength?: number;
}

/** Picks one of the records that the phone already holds: typing sends nothing. */
export function ListPick<Item extends { id: Identifier }>(props: ListPickProps<Item>) {
  const { items, isPart, searchIn, failure, onRetry, leastLength = 0, ...pick } = props;
  const { noun, placeholder, icon, readOnly, chosen } = pick;
  const [typed, setTyped] = useState('');
  const [isAsked, setIsAsked] = useState(false);
  const input = useRef<TextInput>(null);
  const text = typed.trim();
  const wanted = text.toLowerCase();
  const isOpen = text.length >= leastLength && (isAsked || text !== '' || !chosen);

  const matches = items?.filter((item) =>
    searchIn(item).some((place) => place.toLowerCase().includes(wanted)),
  );

  const found = {
    text,
    items: isPart && matches?.length === 0 ? undefined : matches,
    failure,
    waitingText: `Loading ${noun}...`,
    retry: onRetry,
    done: () => {
      Keyboard.dismiss();
      if (isByKey()) input.current?.focus();
      setTyped('');
      setIsAsked(false);
    },
  };
  return (
    <PickFrame pick={pick} found={isOpen ? found : null}>
      <SearchField
        label={`Search ${noun}`}
        placeholder={placeholder}
        icon={icon}
        readOnly={readOnly}
        inputRef={input}
        value={typed}
        onChange={setTyped}
        onSearch={setTyped}
        onFocus={() => setIsAsked(true)}
      />
    </PickFrame>
  );
}
