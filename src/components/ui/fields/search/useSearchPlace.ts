import { useRef } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';
import { fieldFrame } from '../Field';
import { useShowInForm } from '../FormMessages';

/** For the view around a form's search: scrolls to it, by itself once matches are shown below the field. */
export function useSearchPlace() {
  const place = useRef<View>(null);
  const showInForm = useShowInForm();
  const show = () => showInForm(place.current);
  return {
    show,
    view: {
      ref: place,
      collapsable: false,
      onLayout({ nativeEvent }: LayoutChangeEvent) {
        if (nativeEvent.layout.height > 2 * fieldFrame.height) show();
      },
    },
  };
}
