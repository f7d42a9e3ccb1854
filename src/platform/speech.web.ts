/** A browser's screen reader goes by the roles of what appears in the page. */
export function announce(_text: string) {}

/** It goes on from the focus, and so does the keyboard. */
export function readFrom(place: unknown) {
  if (!(place instanceof HTMLElement)) return;
  place.tabIndex = -1;
  place.style.outline = 'none';
  place.focus({ preventScroll: true });
}

export const isByKey = () => document.activeElement?.matches(':focus-visible') ?? false;
