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
