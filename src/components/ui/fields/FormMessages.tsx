import { createContext, type ReactNode, type RefObject, use, useEffect, useRef, useState } from 'react';
import { type ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';
import { announce } from '@/platform/speech';

interface FormPlaces {
  /** That show a message at the moment. */
  fields: Set<View>;
  /** How often a press has come to nothing. */
  setbacks: number;
  show: (first: View | null, last?: View | null) => void;
}

const FormPlaces = createContext<FormPlaces | null>(null);

/** Between what is shown and the edge. */
const GAP = 16;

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
    Promise.all([frame.current, ...fields].map(placeOf)).then(([start, ...places]) =>
      scrollRef.current?.scrollTo({ y: Math.min(...places.map(({ top }) => top)) - (start?.top ?? 0) }),
    );
  }, [setbacks, fields, scrollRef]);

  async function show(first: View | null, last = first) {
    const room = scrollRef.current?.getNativeScrollRef();
    if (!room || !frame.current || !first || !last) return;
    const [seen, form, start, end] = await Promise.all([
      placeOf(room),
      placeOf(frame.current),
      placeOf(first),
      placeOf(last),
    ]);
    if (start.top >= seen.top && end.bottom <= seen.bottom) return;
    const atTop = start.top - form.top;
    const atBottom = end.bottom - form.top + 2 * GAP - (seen.bottom - seen.top);
    // At once: the next press may follow soon.
    const y = start.top < seen.top ? atTop : Math.min(atTop, atBottom);
    scrollRef.current?.scrollTo({ y, animated: false });
  }

  return (
    <View ref={frame} collapsable={false} style={style}>
      <FormPlaces value={{ fields, setbacks, show }}>{children}</FormPlaces>
    </View>
  );
}

const placeOf = (view: Pick<View, 'measureInWindow'>) =>
  new Promise<{ top: number; bottom: number }>((resolve) =>
    view.measureInWindow((_x, top, _width, height) => resolve({ top, bottom: top + height })),
  );

/**
 * Answers how to bring a part of the form into sight, up to another one where they fit: it scrolls no further than it has to.
 */
export function useShowInForm(): FormPlaces['show'] {
  return use(FormPlaces)?.show ?? (() => {});
}

/**
 * Returns the ref for a view that the form scrolls to while it has a message. The message is spoken when it comes up, and
 * again when a press comes to nothing because of it: `timesSpoken` counts that for a browser, which tells new alerts.
 */
export function useMessagePlace(message: string | undefined) {
  const { fields, setbacks } = use(FormPlaces) ?? {};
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
