import { useLayoutEffect, useRef } from 'react';
import { Pressable, type View } from 'react-native';
import type { ButtonPressableProps } from './ButtonPressable';

/**
 * A browser takes the focus from a disabled button, and whoever works by key would begin anew at the top of the page. So a
 * dead button is one that only says so: it takes no press, and keeps the focus if it has it.
 */
export function ButtonPressable({ disabled, isBusy, ...props }: ButtonPressableProps) {
  const place = useRef<View>(null);
  const isDead = Boolean(disabled || isBusy);
  useLayoutEffect(() => {
    const button = place.current as unknown as HTMLElement | null;
    if (isDead) button?.setAttribute('aria-disabled', 'true');
    else button?.removeAttribute('aria-disabled');
  }, [isDead]);
  return (
    <Pressable
      ref={place}
      role="button"
      aria-busy={Boolean(isBusy)}
      // Any other value than true keeps presses out without disabling the element.
      disabled={isDead ? ('dead' as unknown as boolean) : false}
      tabIndex={isDead && !isBusy ? -1 : 0}
      {...props}
    />
  );
}
