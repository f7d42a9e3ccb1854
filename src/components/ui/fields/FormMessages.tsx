import { createContext, type ReactNode, type RefObject, use, useEffect, useRef, useState } from 'react';
import { type ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';

/** The fields that show a message at the moment. */
const FieldsAtFault = createContext<Set<View> | null>(null);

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
      <FieldsAtFault value={fields}>{children}</FieldsAtFault>
    </View>
  );
}

const topOf = (view: View) => new Promise<number>((resolve) => view.measureInWindow((_x, y) => resolve(y)));

/** Answers the ref for a view that the form scrolls to while it has a message. */
export function useMessagePlace(message: string | undefined) {
  const fields = use(FieldsAtFault);
  const place = useRef<View>(null);
  useEffect(() => {
    const view = place.current;
    if (!message || !fields || !view) return;
    fields.add(view);
    return () => {
      fields.delete(view);
    };
  }, [message, fields]);
  return place;
}
