/** Capitalizes the first letter and leaves the rest unchanged. */
export const capitalize = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

/** "pos deposit" becomes "Pos Deposit". */
export const capitalizeWords = (text: string) => text.split(' ').map(capitalize).join(' ');

/** A result count for screen readers. The noun is a lower-case plural. */
export const foundText = (noun: string, count: number) => `${capitalize(noun)} found: ${count}`;

/** A figure in one line, for screen readers. */
export function figureText({ label, value, note }: { label: string; value: string; note?: string }): string {
  return `${label}: ${value}${note ? `, ${note}` : ''}`;
}

/** "1 product", "3 products". */
export function counted(count: number, one: string, many = `${one}s`): string {
  return `${count} ${count === 1 ? one : many}`;
}

/** "2 cartons (24 pieces)", but "5 pieces" once if both texts are the same. */
export const alsoAs = (text: string, other: string) => (text === other ? text : `${text} (${other})`);

/** Cuts a text of more than `longest` characters to `kept` and three dots. Emojis aren't split. */
export function shorten(text: string, longest: number, kept = longest): string {
  const characters = Array.from(text);
  return characters.length > longest ? `${characters.slice(0, kept).join('')}...` : text;
}

/** Prevents line breaks at hyphens, which would separate a minus sign from its amount or split a date. */
export const unbroken = (text: string) => text.replaceAll('-', '-\u2060');

/** Appends a sentence to a message, which may lack its full stop. */
export const withMore = (message: string, sentence: string) =>
  `${message.trim().replace(/[^.!?]$/, '$&.')} ${sentence}`;
