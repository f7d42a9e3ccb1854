import { useEffect, useRef } from 'react';
import { Platform, type Text } from 'react-native';
import { readFrom } from '@/platform/speech';
import { ENTRANCE_TIME } from '@/stores/core/holds';

/**
 * Returns the ref for a layer's title: a phone's screen reader begins there, once the layer has come in. In a browser the
 * layer itself is named when the focus enters it.
 */
export function useHeardFirst() {
  const title = useRef<Text>(null);
  useEffect(() => {
    if (Platform.OS === 'web') return;
    const timer = setTimeout(() => title.current && readFrom(title.current), ENTRANCE_TIME);
    return () => clearTimeout(timer);
  }, []);
  return title;
}
