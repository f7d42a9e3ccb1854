/** Characters with a special meaning in the paths of common systems. */
// biome-ignore lint/suspicious/noControlCharactersInRegex: it looks for control characters.
const UNSAFE = /[\\/:*?"<>|\u0000-\u001f\u007f]|^\.+/g;

/** Up to four bytes per character, with room for a date and an extension within the limit of 255 bytes. */
const LONGEST = 60;

/** The end of a name, which is never cut: a date, possibly with a time, and an extension. */
const END = /(?:_\d{4}-\d\d-\d\d(?:T[\d-]+)?)?(?:\.\w{1,5})?$/;

/**
 * Converts a text to a file name: "Paint 1/2" becomes "Paint 1_2". If it is too long, the id or the words
 * before its date are cut.
 */
export function cleanFileName(text: string): string {
  const name = text.trim().replace(UNSAFE, '_');
  const end = END.exec(name)?.[0] ?? '';
  const stem = name.slice(0, name.length - end.length);
  const date = end.replace(/\..*/, '');
  return Array.from(stem)
    .slice(0, LONGEST - date.length)
    .join('')
    .concat(end);
}
