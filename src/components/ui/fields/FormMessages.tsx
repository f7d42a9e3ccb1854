import { createContext, type ReactNode, type RefObject, use, useEffect, useRef, useState } from 'react';
import { type ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';
import { announce } from '@/platform/speech';

/** The fields that show a message at the moment, and how often a press has come to nothing. */
const FieldsAtFault = createContext<{ fields: Set<View>; setbacks: number } | null>(null);

interface FormMessagesProps {
  /** Of `useForm`: whenever it grows, the first message is brought into sight. */
  setbacks: number;
  /** The scroll view whose content this is. */
  scrollRef: RefObject<ScrollView | null>;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Stands around a form's fields, and scrolls to the first one at fault when a press has come to nothing. */
export function FormMessages({ setbacks, scrollRef, style, children }: FormMessagesProps) {
  const [fields] = useState(() => new Set<View>());
  const frame = useRef<View>(null);

  useEffect(() => {
    if (setbacks === 0 || fields.size === 0 || !frame.current) return;
    Promise.all([frame.current, ...fields].map(topOf)).then(([start = 0, ...tops]) =>
      scrollRef.current?.scrollTo({ y: Math.min(...tops) - start }),
    );
  }, [setbacks, fields, scrollRef]);

  return (
    <View ref={frame} collapsable={false} style={style}>
      <FieldsAtFault value={{ fields, setbacks }}>{children}</FieldsAtFault>
    </View>
  );
}

const topOf = (view: View) => new Promise<number>((resolve) => view.measureInWindow((_x, y) => resolve(y)));

/**
 * Answers the ref for a view that the form scrolls to while it has a message. The message is spoken when it comes up, and
 * again when a press comes to nothing because of it: `timesSpoken` counts that for a browser, which tells new alerts.
 */
export function useMessagePlace(message: string | undefined) {
  const { fields, setbacks } = use(FieldsAtFault) ?? {};
  const place = useRef<View>(null);
  const [timesSpoken, setTimesSpoken] = useState(0);
  useEffect(() => {
    const view = place.current;
    if (!message || !fields || !view) return;
    fields.add(view);
    return () => {
      fields.delete(view);
    };
  }, [message, fields]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the same message counts anew after another press.
  useEffect(() => {
    const isSpoken = message ? speakFirst(message) : false;
    setTimesSpoken((times) => (isSpoken ? times + 1 : 0));
  }, [message, setbacks]);
  return { place, timesSpoken };
}

let hasSpoken = false;

/** Of several fields that are refused at once only the first speaks: they come in the order in which they stand. */
function speakFirst(message: string): boolean {
  if (hasSpoken) return false;
  hasSpoken = true;
  announce(message);
  queueMicrotask(() => {
    hasSpoken = false;
  });
  return true;
}
