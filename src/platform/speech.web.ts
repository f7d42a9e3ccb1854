/** Browsers' screen readers announce new elements because of their roles. */
export function announce(_text: string) {}

/** Screen readers and the keyboard continue from the focus. */
export function readFrom(place: unknown) {
  if (!(place instanceof HTMLElement)) return;
  place.tabIndex = -1;
  place.style.outline = 'none';
  place.focus({ preventScroll: true });
}

export const isByKey = () => document.activeElement?.matches(':focus-visible') ?? false;
