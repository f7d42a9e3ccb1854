import type { KeyboardEvent } from 'react';
import { Pressable, type PressableProps } from 'react-native';

/** In browsers the space bar selects, like Enter, and the arrow keys move the focus within the group. */
export function ChoicePressable(props: PressableProps) {
  const keys: object = { onKeyDown: handleKey };
  return <Pressable {...props} {...keys} />;
}

const STEPS: Partial<Record<string, number>> = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };

function handleKey(event: KeyboardEvent<HTMLElement>) {
  const choice = event.currentTarget;
  const step = STEPS[event.key];
  const group = choice.closest('[role=radiogroup], [role=tablist]');
  if (event.key === ' ') {
    if (!event.repeat) choice.click();
  } else if (step && group) {
    const role = choice.getAttribute('role');
    const others = [...group.querySelectorAll<HTMLElement>(`[role=${role}]:not([aria-disabled])`)];
    others.at((others.indexOf(choice) + step) % others.length)?.focus();
  } else return;
  // Otherwise the page would scroll.
  event.preventDefault();
}
