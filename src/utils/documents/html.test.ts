import { escapeHtml, html } from './html';

test('every value is escaped by itself, in texts and in attributes', () => {
  const name = `<b>"Tom's" & Co</b>`;
  const escaped = '&lt;b&gt;&quot;Tom&#39;s&quot; &amp; Co&lt;/b&gt;';
  expect(html`<p title="${name}">${name}</p>`.markup).toBe(`<p title="${escaped}">${escaped}</p>`);
});

test('pieces of a page go in as they are, and what is absent as nothing', () => {
  const cells = ['a', '<'].map((text) => html`<td>${text}</td>`);
  expect(html`<tr>${cells}${null}${undefined}${false}${0}</tr>`.markup).toBe(
    '<tr><td>a</td><td>&lt;</td>0</tr>',
  );
  expect(escapeHtml(undefined)).toBe('');
});
