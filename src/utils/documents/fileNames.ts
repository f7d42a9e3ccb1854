/** What a path or one of the usual systems reads as something else than a name. */
// biome-ignore lint/suspicious/noControlCharactersInRegex: control characters are what it looks for
const UNSAFE = /[\\/:*?"<>|\u0000-\u001f\u007f]|^\.+/g;

/** Up to four bytes each, with room for a date and an extension in the 255 that a name may have. */
const LONGEST = 60;

/** What stands at the end of a name and is never cut: a date, perhaps with its time, and an extension. */
const END = /(?:_\d{4}-\d\d-\d\d(?:T[\d-]+)?)?(?:\.\w{1,5})?$/;

/** A text as a file's name: "Paint 1/2" becomes "Paint 1_2". Of a long one, the id or the words before its date are cut. */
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
