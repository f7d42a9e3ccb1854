import { useEffect, useRef } from 'react';
import type { Text } from 'react-native';
import { readFrom } from '@/platform/speech';
import { ENTRANCE_TIME } from './useLayer';

/** Answers the ref for a layer's title: a phone's screen reader begins there, once the layer has come in. */
export function useHeardFirst() {
  const title = useRef<Text>(null);
  useEffect(() => {
    const timer = setTimeout(() => title.current && readFrom(title.current), ENTRANCE_TIME);
    return () => clearTimeout(timer);
  }, []);
  return title;
}
