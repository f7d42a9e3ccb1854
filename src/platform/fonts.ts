/** Fonts are bundled on phones, and a failed one is loaded again by itself. */
export const forgetFont = (_name: string): void => undefined;

/** Adds a typeface for emoji in browsers whose system has none. Every phone has one. */
export const addEmoji = (): void => undefined;
