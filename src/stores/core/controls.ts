import type { HostInstance } from 'react-native';

/** What was pressed. */
export type Control = Pick<HostInstance, 'isConnected' | 'getBoundingClientRect' | 'textContent'>;

/** The smallest size for a finger. */
const CONTROL_HEIGHT = 44;

/** Phones report the innermost view. As all controls have the minimum height, a lower view is part of one. */
export function controlOf(target: unknown): Control {
  const view = target as HostInstance;
  const isPart = Math.round(view.getBoundingClientRect().height) < CONTROL_HEIGHT;
  return isPart && view.parentElement ? controlOf(view.parentElement) : view;
}

/** A control's text, including its icon. */
export const nameOf = (control: Control) => control.textContent;

/** Whether it is a text field. */
export const isField = (target: unknown) => (target as HostInstance).tagName === 'RN:TextInput';
