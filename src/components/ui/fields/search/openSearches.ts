import { createContext, type RefObject, use, useEffect } from 'react';
import type { TextInput } from 'react-native';

interface OpenSearch {
  /** What to tell its user. */
  problem: string;
  input?: RefObject<TextInput | null>;
}

/**
 * The searches of a form that hold a text. Nothing was selected for it, so the form would be sent without that
 * record, or with the one selected before.
 */
export const OpenSearches = createContext<Set<OpenSearch> | null>(null);

/** Lists a search in its form while it holds a text. The noun is a lower-case plural. */
export function useOpenSearch(noun: string, text: string, input: OpenSearch['input']) {
  const searches = use(OpenSearches);
  const isOpen = text.trim() !== '';
  useEffect(() => {
    if (!isOpen || !searches) return;
    const one = noun.replace(/ies$/, 'y').replace(/s$/, '');
    const search = { problem: `Please select the ${one} from the list, or clear the search`, input };
    searches.add(search);
    return () => {
      searches.delete(search);
    };
  }, [isOpen, searches, noun, input]);
}

export const newOpenSearches = () => new Set<OpenSearch>();
