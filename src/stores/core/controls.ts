import type { HostInstance } from 'react-native';

/** What a press meets. */
export type Control = Pick<HostInstance, 'isConnected' | 'getBoundingClientRect' | 'textContent'>;

/** The least that a finger needs. */
const CONTROL_HEIGHT = 44;

/** A phone tells of the innermost view under the finger. Each control is high enough for that: what is lower is its part. */
export function controlOf(target: unknown): Control {
  const view = target as HostInstance;
  const isPart = Math.round(view.getBoundingClientRect().height) < CONTROL_HEIGHT;
  return isPart && view.parentElement ? controlOf(view.parentElement) : view;
}

/** What a control says, its picture included. */
export const nameOf = (control: Control) => control.textContent;
