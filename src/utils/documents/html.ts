const ENTITIES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

export function escapeHtml(text: string | null | undefined): string {
  return (text ?? '').replace(/[&<>"']/g, (character) => ENTITIES[character] ?? character);
}

/** A piece of a page whose texts are escaped already. Only the `html` tag and fixed texts of the app make one. */
export class Html {
  constructor(readonly markup: string) {}
}

/** What a page can show: pieces of it as they are, texts and numbers escaped, everything else as nothing. */
export type Content = Html | string | number | false | null | undefined | readonly Content[];

/**
 * Builds a piece of a page: html`<b>${name}</b>`. Every value is escaped by itself, in attributes too, as long as
 * the attribute stands in quotes.
 */
export function html(fixed: TemplateStringsArray, ...values: Content[]): Html {
  return new Html(fixed.reduce((page, part, index) => page + render(values[index - 1]) + part));
}

function render(value: Content): string {
  if (value instanceof Html) return value.markup;
  if (typeof value === 'string') return escapeHtml(value);
  if (typeof value === 'number') return String(value);
  return value ? value.map(render).join('') : '';
}
