import { Children, createElement, Fragment, isValidElement, type ReactNode } from 'react';
import type { TextStyle } from 'react-native';

/**
 * A browser that translates the page puts its own nodes in the place of texts. React copes with that only where
 * a text is all that an element holds. Beside other children, it would change the former text, which nobody sees
 * any more, or fail to remove it. So each of them gets an element of its own.
 */
export const translatable = (children: ReactNode): ReactNode =>
  typeof children === 'object' ? Children.map(children, asElement) : children;

function asElement(child: ReactNode): ReactNode {
  if (typeof child !== 'object') return createElement('span', null, child);
  const isFragment = isValidElement<{ children?: ReactNode }>(child) && child.type === Fragment;
  return isFragment ? Children.map(child.props.children, asElement) : child;
}

/** For icons, which are letters of a font: translators leave out what has this class. */
export const untranslated = { $$css: true, _: 'notranslate' } as TextStyle;
