/** The texts in a page's table cells, row by row. */
export function cellsOf(page: string): string[] {
  return [...page.matchAll(/<td[^>]*>(.*?)<\/td>/gs)].map(([, cell = '']) => withoutTags(cell));
}

/** The visible text of a page, with " | " between its parts. */
export function textOf(page: string): string {
  const [, body = ''] = page.split('</head>');
  return body
    .split(/<[^>]*>/)
    .map((piece) => piece.trim())
    .filter(Boolean)
    .join(' | ');
}

function withoutTags(markup: string): string {
  return markup.replace(/<[^>]*>/g, '').trim();
}
