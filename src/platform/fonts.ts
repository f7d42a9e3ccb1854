/** A phone brings its fonts along, and asks again for one that couldn't be read. */
export const forgetFont = (_name: string): void => undefined;
