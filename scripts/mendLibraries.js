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
    // Rows are used again for others, and so stand in a browser's page in any order, by which the keyboard and a screen
    // reader go. They are put in order when scrolling rests: moved under a finger or a wheel, they would make it falter.
    // A key that scrolls by moving the focus waits for nothing, since the next press may follow at once.
    file: '@shopify/flash-list/dist/recyclerview/ViewHolderCollection.js',
    text: 'var hasData = data && data.length > 0;',
    mended: `var hasData = data && data.length > 0;
    (0, react_1.useEffect)(function () {
        if (typeof document === 'undefined') return;
        var focused = document.activeElement;
        var isByKey = focused && focused.matches(':focus-visible') && Array.from(refHolder.values()).some(function (row) { return row.current && row.current.contains(focused); });
        var timer = setTimeout(function () {
            var rows = Array.from(renderStack.entries());
            var isInOrder = rows.every(function (row, place) { return place === 0 || rows[place - 1][1].index < row[1].index; });
            if (isInOrder) return;
            rows.sort(function (a, b) { return a[1].index - b[1].index; });
            renderStack.clear();
            rows.forEach(function (row) { renderStack.set(row[0], row[1]); });
            setRenderId(function (last) { return last + 1; });
        }, isByKey ? 0 : 100);
        return function () { clearTimeout(timer); };
    });`,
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
