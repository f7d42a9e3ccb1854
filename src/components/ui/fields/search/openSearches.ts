import { createContext, use, useEffect, useEffectEvent, useRef } from 'react';
import type { View } from 'react-native';
import { useShowInForm } from '../FormMessages';

interface OpenSearch {
  /** What to tell its user. */
  problem: string;
  /** Scrolls there. It doesn't get the focus: a scanner would type behind its text. */
  show: () => void;
}

/**
 * The searches of a form that hold a text. Nothing was selected for it, so the form would be sent without that
 * record, or with the one selected before.
 */
export const OpenSearches = createContext<Set<OpenSearch> | null>(null);

/** Lists a search in its form while it holds a text. The noun is a lower-case plural. Returns a ref for its view. */
export function useOpenSearch(noun: string, text: string) {
  const searches = use(OpenSearches);
  const isOpen = text.trim() !== '';
  const place = useRef<View>(null);
  const showInForm = useShowInForm();
  const show = useEffectEvent(() => showInForm(place.current));
  useEffect(() => {
    if (!isOpen || !searches) return;
    const one = noun.replace(/ies$/, 'y').replace(/s$/, '');
    const problem = `Please select the ${one} from the list, or clear the search`;
    const search = { problem, show: () => show() };
    searches.add(search);
    return () => {
      searches.delete(search);
    };
  }, [isOpen, searches, noun]);
  return place;
}

export const newOpenSearches = () => new Set<OpenSearch>();
