const { readFileSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');

/**
 * Faults of libraries that can't be mended from outside, each with the text that is replaced and what takes its place. It
 * runs after each install, and fails when a new version has another text: then look whether the fault is still there.
 */
const MENDINGS = [
  {
    // Android leaves a view out that only places others, and could then lay the rows over the list's head.
    file: '@shopify/flash-list/dist/recyclerview/ViewHolderCollection.js',
    text: 'CompatView_1.CompatView, { style: hasData && containerStyle }',
    mended: 'CompatView_1.CompatView, { collapsable: false, style: hasData && containerStyle }',
  },
  {
    // Rows that come at the top of a list stand last in a browser's page, where the keyboard and a screen reader go by that
    // order. They are sorted when rows come, and not while the list scrolls: a row that moves loses the focus.
    file: '@shopify/flash-list/dist/recyclerview/ViewHolderCollection.js',
    text: 'var hasData = data && data.length > 0;',
    mended: `var hasData = data && data.length > 0;
    if (renderStack.sortedFor !== data || renderStack.sortedSize !== renderStack.size) {
        var inOrder = Array.from(renderStack.entries()).sort(function (a, b) { return a[1].index - b[1].index; });
        renderStack.clear();
        inOrder.forEach(function (entry) { renderStack.set(entry[0], entry[1]); });
        renderStack.sortedFor = data;
        renderStack.sortedSize = renderStack.size;
    }`,
  },
];

for (const { file, text, mended } of MENDINGS) {
  const path = join(__dirname, '../node_modules', file);
  const source = readFileSync(path, 'utf8');
  if (source.includes(mended)) continue;
  if (source.split(text).length !== 2) throw new Error(`${file} has changed: it can't be mended as before.`);
  writeFileSync(
    path,
    source.replace(text, () => mended),
  );
}
