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

/** HTML whose texts are already escaped. Only created by the `html` tag and from constants in the app. */
export class Html {
  constructor(readonly markup: string) {}
}

/** Values for the `html` tag: `Html` is inserted unchanged, texts and numbers escaped, all others omitted. */
export type Content = Html | string | number | false | null | undefined | readonly Content[];

/** Builds HTML: html`<b>${name}</b>`. All values are escaped, including those in quoted attributes. */
export function html(fixed: TemplateStringsArray, ...values: Content[]): Html {
  return new Html(fixed.reduce((page, part, index) => page + render(values[index - 1]) + part));
}

function render(value: Content): string {
  if (value instanceof Html) return value.markup;
  if (typeof value === 'string') return escapeHtml(value);
  if (typeof value === 'number') return String(value);
  return value ? value.map(render).join('') : '';
}
