/** What a path or one of the usual systems reads as something else than a name. */
// biome-ignore lint/suspicious/noControlCharactersInRegex: control characters are what it looks for
const UNSAFE = /[\\/:*?"<>|\u0000-\u001f\u007f]|^\.+/g;

/** Up to four bytes each, with room for a date and an extension in the 255 that a name may have. */
const LONGEST = 60;

/** A text as a file's name: "Paint 1/2" becomes "Paint 1_2". An extension outlives the shortening. */
export function cleanFileName(text: string): string {
  const name = text.trim().replace(UNSAFE, '_');
  const extension = /\.\w{1,5}$/.exec(name)?.[0] ?? '';
  const stem = name.slice(0, name.length - extension.length);
  return Array.from(stem).slice(0, LONGEST).join('') + extension;
}
