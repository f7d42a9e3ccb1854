import { create } from 'zustand';
import type { IconName } from '@/theme/icons';
import { onSessionEnd } from '@/utils/sessionScope';

export type ToastType = 'success' | 'error' | 'warning' | 'info';

interface ToastItem {
  id: number;
  message: string;
  type: ToastType;
  duration: number;
  /** A sheet that opens or closes meanwhile draws the message anew, but gives it no new time. */
  shownAt: number;
}

type Answer = boolean | 'other';

export interface DialogItem {
  id: number;
  title: string;
  message?: string;
  confirmText: string;
  /** Without it the dialog only informs. */
  cancelText?: string;
  /** A third way out, beside yes and no. */
  otherText?: string;
  isDestructive?: boolean;
  icon?: IconName;
  answer: (answer: Answer) => void;
}

interface OverlayState {
  toasts: ToastItem[];
  dialogs: DialogItem[];
  /** The places that can draw overlays, the topmost last: the app's root and each open sheet. */
  hosts: symbol[];
}

export const useOverlays = create<OverlayState>()(() => ({ toasts: [], dialogs: [], hosts: [] }));

let lastId = 0;

/** Shows a message for a while, above everything. Each message has its full time. */
export function showToast(message: string, type: ToastType = 'success', duration = 3000) {
  lastId += 1;
  const toast = { id: lastId, message, type, duration, shownAt: Date.now() };
  // The same message twice is one message, shown anew.
  useOverlays.setState(({ toasts }) => ({
    toasts: [...toasts.filter((shown) => shown.message !== message), toast],
  }));
}

export function hideToast(id: number) {
  useOverlays.setState(({ toasts }) => ({ toasts: toasts.filter((toast) => toast.id !== id) }));
}

/** Runs a step that may show messages. Answers how to take these away again, and no others. */
export function trackToasts(step: () => void): () => void {
  const before = lastId;
  step();
  const after = lastId;
  return () =>
    useOverlays.setState(({ toasts }) => ({ toasts: toasts.filter(({ id }) => id <= before || id > after) }));
}

/** For when something is tried anew: what was said of the last time is over. */
export function hideToasts() {
  useOverlays.setState({ toasts: [] });
}

function ask(dialog: Omit<DialogItem, 'id' | 'answer'>): Promise<Answer> {
  lastId += 1;
  const id = lastId;
  return new Promise((resolve) => {
    const answer = (given: Answer) => {
      useOverlays.setState(({ dialogs }) => ({ dialogs: dialogs.filter((open) => open.id !== id) }));
      resolve(given);
    };
    useOverlays.setState(({ dialogs }) => ({ dialogs: [...dialogs, { ...dialog, id, answer }] }));
  });
}

/** Shows a message that has to be closed. Settles when it is. */
export async function alert(title: string, message?: string): Promise<void> {
  await ask({ title, message, confirmText: 'OK' });
}

interface Question {
  title: string;
  message?: string;
  confirmText?: string;
  cancelText?: string;
  isDestructive?: boolean;
  /** A picture above the title. */
  icon?: IconName;
}

/** Asks before something is done. Dismissing the dialog is a no. */
export async function confirm({
  confirmText = 'OK',
  cancelText = 'Cancel',
  ...question
}: Question): Promise<boolean> {
  return (await ask({ ...question, confirmText, cancelText })) === true;
}

/** Asks a question that has two answers besides cancelling. Dismissing the dialog cancels. */
export async function choose({
  cancelText = 'Cancel',
  ...question
}: Question & { confirmText: string; otherText: string }): Promise<'confirm' | 'other' | 'cancel'> {
  const answer = await ask({ ...question, cancelText });
  if (answer === 'other') return answer;
  return answer ? 'confirm' : 'cancel';
}

/** The dialog that is on screen, if any: the first one asked. */
export function openDialog(): DialogItem | undefined {
  return useOverlays.getState().dialogs[0];
}

/** Whether a sheet, or a screen shown as one, lies over the app. On a phone its touches reach what is behind it too. */
export function isLayerOpen({ hosts } = useOverlays.getState()): boolean {
  return hosts.length > 1;
}

onSessionEnd(() => {
  for (const dialog of useOverlays.getState().dialogs) dialog.answer(false);
  hideToasts();
});
