import { Content } from '../world';
import { openRoute } from './router';

const asText = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

/** Replaces the web front end, whose pages the app opens: shows which page it would be. */
export const webPageRoutes = [
  openRoute('GET', '/web', ({ query }) => {
    const page = `<!doctype html><meta name="viewport" content="width=device-width"><title>Web front end</title>
<body style="font-family: sans-serif; margin: 2rem"><h1>Web front end</h1>
<p>Here opens <code>${asText(query.get('page') ?? '/')}</code>.</p>`;
    return new Content('text/html; charset=utf-8', Buffer.from(page));
  }),
];
