import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { transformFileSync } from '@babel/core';

interface CompilerEvent {
  kind: string;
  fnLoc?: { start: { line: number } } | null;
  reason?: string;
  detail?: { reason?: string };
}

/** The compiler silently skips code that it doesn't support, which then rerenders every time. */
function skippedIn(file: string): string[] {
  const skipped = new Map<number | undefined, string | undefined>();
  const logEvent = (_file: string, { kind, fnLoc, reason, detail }: CompilerEvent) => {
    if (kind === 'CompileError' || kind === 'CompileSkip')
      skipped.set(fnLoc?.start.line, reason ?? detail?.reason);
  };
  transformFileSync(file, {
    configFile: false,
    code: false,
    parserOpts: { plugins: file.endsWith('x') ? ['typescript', 'jsx'] : ['typescript'] },
    plugins: [['babel-plugin-react-compiler', { logger: { logEvent } }]],
  });
  const lines = skipped.size > 0 ? readFileSync(file, 'utf8').split('\n') : [];
  return [...skipped].map(([line = 1, reason]) => {
    const name = lines[line - 1]?.match(/(?:function|const) (\w+)/)?.[1] ?? 'A function';
    return `${name} (${file}:${line}): ${reason}`;
  });
}

const skipped = ['src/app', 'src/components', 'src/hooks']
  .flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => join(folder, file)),
  )
  .filter((file) => /\.tsx?$/.test(file) && !file.includes('.test.'))
  .flatMap(skippedIn);
console.log(skipped.join('\n') || 'None.');
if (skipped.length > 0) process.exitCode = 1;
