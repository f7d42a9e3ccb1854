/** What stands in the table cells of a page, row by row. */
export function cellsOf(page: string): string[] {
  return [...page.matchAll(/<td[^>]*>(.*?)<\/td>/gs)].map(([, cell = '']) => withoutTags(cell));
}

/** The text of a page as it is read, with " | " between its pieces. */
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
