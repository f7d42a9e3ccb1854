/** Fonts are bundled on phones, and a failed one is loaded again by itself. */
export const forgetFont = (_name: string): void => undefined;
