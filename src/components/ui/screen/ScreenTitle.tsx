import { useEffect } from 'react';
import { namePage } from '@/platform/pageTitle';
import { Text, type TextProps } from '../Text';

interface ScreenTitleProps extends Omit<TextProps, 'children' | 'role'> {
  title: string;
  /** The screen stays mounted behind another one. */
  isBehind?: boolean;
}

/** The title of a screen or sheet: its heading of the first level, and the browser page's title. */
export function ScreenTitle({ title, isBehind, ...text }: ScreenTitleProps) {
  useEffect(() => (isBehind ? undefined : namePage(title)), [isBehind, title]);
  return (
    <Text role="heading" aria-level={1} {...text}>
      {title}
    </Text>
  );
}
