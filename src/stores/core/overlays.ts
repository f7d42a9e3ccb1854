import { Platform } from 'react-native';
import { create } from 'zustand';
import { beforePanels } from '@/platform/panels';
import { announce } from '@/platform/speech';
import type { IconName } from '@/theme/icons';
import { holdSession, onSessionEnd, withinSession } from '@/utils/sessionScope';

export type ToastType = 'success' | 'error' | 'warning' | 'info';

interface ToastItem {
  id: number;
  message: string;
  type: ToastType;
  duration: number;
  /** A sheet that opens or closes meanwhile draws the message anew, but gives it no new time. */
  shownAt: number;
  /** Whoever doesn't see it hears of it in another way. */
  isSilent?: boolean;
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
  /** It tells what the user has to know even after the session has ended. */
  outlastsSession?: boolean;
  answer: (answer: Answer) => void;
}

interface Nested {
  id: symbol;
  /** How many layers it lies in: the app's root in none. */
  depth: number;
}

/** Whatever lies over the app: a sheet, a dialog, a menu, or a screen that is shown as a sheet. */
interface Layer extends Nested {
  /** On a phone it lies in the same window as what is behind it. */
  isPlain?: boolean;
  /** Handles Escape and Back. A screen has no handler: its sheet's comes next, then the router. */
  close?: () => void;
}

interface OverlayState {
  toasts: ToastItem[];
  dialogs: DialogItem[];
  /** The places that can draw messages and questions: the app's root and each open sheet. */
  hosts: Nested[];
  layers: Layer[];
  /** Whoever presses now may mean what was there before. See `holds.ts`. */
  isHeld: boolean;
  /** The same for Enter, Escape and Back. */
  areKeysHeld: boolean;
  /** A layer is on its way in or out. */
  isMoving: boolean;
}

export const useOverlays = create<OverlayState>()(() => ({
  toasts: [],
  dialogs: [],
  hosts: [],
  layers: [],
  isHeld: false,
  areKeysHeld: false,
  isMoving: false,
}));

/**
 * The one that lies in the most layers; of several, the last to come. The order of coming alone doesn't tell: what is
 * drawn inside a layer is there before it.
 */
export function topmostOf<One extends Nested>(some: readonly One[]): One | undefined {
  return some.reduce<One | undefined>((top, one) => (top && top.depth > one.depth ? top : one), undefined);
}

let lastId = 0;

/** Shows a message for a while, above everything. Each message has its full time. */
export function showToast(message: string, type: ToastType = 'success', duration = 3000) {
  addToast({ message, type, duration });
  announce(message);
}

/** The same for what a screen reader tells anyway, such as how much a search has found. */
export function showSilentToast(message: string, type: ToastType) {
  addToast({ message, type, duration: 3000, isSilent: true });
}

function addToast(toast: Omit<ToastItem, 'id' | 'shownAt'>) {
  lastId += 1;
  const shown = { ...toast, id: lastId, shownAt: Date.now() };
  // The same message twice is one message, shown anew.
  useOverlays.setState(({ toasts }) => ({
    toasts: [...toasts.filter(({ message }) => message !== toast.message), shown],
  }));
}

export function hideToast(id: number) {
  useOverlays.setState(({ toasts }) => ({ toasts: toasts.filter((toast) => toast.id !== id) }));
}

/** Runs a step that may show messages. Returns a function that hides these, and no others. */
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

/** Shows a message that stays, on the sign-in screen as well, until somebody has closed it. */
export function leaveWord(title: string, message: string) {
  ask({ title, message, confirmText: 'OK', outlastsSession: true });
}

/** Shows how far some work has come, which the user can cancel. Returns functions to report progress and to close it. */
export function showProgress(title: string, onCancel: () => void) {
  lastId += 1;
  const id = lastId;
  const change = (next: (dialog: DialogItem) => DialogItem[]) =>
    useOverlays.setState(({ dialogs }) => ({
      dialogs: dialogs.flatMap((open) => (open.id === id ? next(open) : [open])),
    }));
  const close = () => change(() => []);
  const answer = () => {
    close();
    onCancel();
  };
  useOverlays.setState(({ dialogs }) => ({
    dialogs: [...dialogs, { id, title, confirmText: 'Cancel', answer }],
  }));
  return { tell: (message: string) => change((dialog) => [{ ...dialog, message }]), close };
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

/** Whether anything lies over the app. On a phone the touches there reach what is behind it too. */
export function isLayerOpen({ layers } = useOverlays.getState()): boolean {
  return layers.length > 0;
}

/** Does what Escape and Back ask for: closes what lies on top, unless that is busy or has only just come. */
export function closeTopLayer() {
  const { layers, areKeysHeld } = useOverlays.getState();
  if (!areKeysHeld) topmostOf(layers)?.close?.();
}

/**
 * Whether a screen, a sheet or a panel can open. While a layer is on its way, iOS can't show one: it leaves an invisible
 * one that takes every touch.
 */
export const isAtRest = ({ isMoving } = useOverlays.getState()) => Platform.OS !== 'ios' || !isMoving;

/** Whether something that opens by itself, or is asked for from outside, can come now. */
export const isClear = (state: OverlayState) => !isLayerOpen(state) && isAtRest(state);

/** Settles when the test holds: at once, or with the change that makes it so. */
function until(test: (state: OverlayState) => boolean): Promise<void> {
  return new Promise((resolve) => {
    const stop = useOverlays.subscribe(look);
    function look(state = useOverlays.getState()) {
      if (!test(state)) return;
      stop();
      resolve();
    }
    look();
  });
}

/**
 * Settles when nothing lies over the app any more, however long the user takes. It comes before whatever follows a sheet
 * or is asked for from outside, such as another screen. It never settles in another session.
 */
export function afterLayerLeft(): Promise<void> {
  return withinSession(until(isClear));
}

/** Settles when nothing lies over an open sheet any more: a payment, say, would go with the sheet if that was replaced. */
export const afterInnerLayers = () => withinSession(until(({ layers }) => layers.length < 2));

/** Settles when no layer is on its way in or out: one that lies in another has to go first. */
export const layersAtRest = () => until(isAtRest);
beforePanels(layersAtRest, holdSession);

onSessionEnd(() => {
  for (const dialog of useOverlays.getState().dialogs) if (!dialog.outlastsSession) dialog.answer(false);
  hideToasts();
});
