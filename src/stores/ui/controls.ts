import type { HostInstance } from 'react-native';

/** What was pressed. */
export type Control = Pick<HostInstance, 'isConnected' | 'getBoundingClientRect' | 'textContent'>;

/** The smallest size for a finger. */
const CONTROL_HEIGHT = 44;

/** The `id` of lower controls, since phones don't tell what can be pressed. */
export const LOW_CONTROL = 'low-control';

/** Phones report the innermost view. As all other controls have the minimum height, a lower view is part of one. */
export function controlOf(target: unknown): Control {
  const view = target as HostInstance;
  const isPart = view.id !== LOW_CONTROL && Math.round(view.getBoundingClientRect().height) < CONTROL_HEIGHT;
  return isPart && view.parentElement ? controlOf(view.parentElement) : view;
}

/** A control's text, including its icon. */
export const nameOf = (control: Control) => control.textContent;
