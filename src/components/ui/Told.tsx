import { NavigationContext } from 'expo-router/react-navigation';
import { use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { announce } from '@/platform/speech';
import { Text } from './Text';

/** How long a text has to rest before it is told, in milliseconds: nobody wants to hear each figure on the way. */
const REST = 1000;

interface ToldProps {
  /** Missing while it isn't known. The first one was there when the user came, and isn't told. */
  text: string | undefined;
  /** What it answers, such as a search: then it is told for each new question, and not when it changes by itself. */
  question?: string;
}

/** Tells whoever doesn't see it what has changed: a total, the figures of another period, the matches of a search. */
export function Told({ text, question = text }: ToldProps) {
  const navigation = use(NavigationContext);
  const known = useRef<string | undefined>(undefined);
  const [told, setTold] = useState('');

  const tell = useEffectEvent(() => {
    known.current = question;
    if (!text || navigation?.isFocused() === false) return;
    announce(text);
    setTold(text);
  });

  useEffect(() => {
    if (text === undefined || question === known.current) return;
    if (known.current === undefined) {
      known.current = question;
      return;
    }
    const timer = setTimeout(() => tell(), REST);
    return () => clearTimeout(timer);
  }, [text, question]);

  // Whoever reads on through the page isn't to come upon it, and the same words can be told again.
  useEffect(() => {
    if (told === '') return;
    const timer = setTimeout(() => setTold(''), REST);
    return () => clearTimeout(timer);
  }, [told]);

  if (Platform.OS !== 'web') return null;
  return (
    <View aria-live="polite" style={styles.unseen}>
      <Text>{told}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', pointerEvents: 'none' },
});
