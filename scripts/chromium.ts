import { execSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

// The headless shell comes first: it can't open windows, and needs much less of the processor.
const NAMES = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
];

// Older systems only have the whole browser.
const FROM_DEBIAN =
  'apt-get update && (apt-get install -y chromium-headless-shell || apt-get install -y chromium)';

function onPath(): string | undefined {
  const folders = process.env.PATH?.split(delimiter) ?? [];
  return NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(existsSync);
}

/** Whether Playwright's own headless shell is installed. */
function hasOwn(): boolean {
  const plan = execSync('npx playwright install --dry-run chromium-headless-shell', { encoding: 'utf8' });
  return existsSync(/Install location: *(.+)/.exec(plan)?.[1] ?? '');
}

function succeeds(command: string): boolean {
  try {
    execSync(command, { stdio: 'ignore', timeout: 10 * 60_000 });
    return true;
  } catch {
    return false;
  }
}

/** The path of a Chromium executable, or none for Playwright's own. Installs one if there is none. */
export function findChromium(): string | undefined {
  const found = process.env.CHROMIUM_PATH || onPath();
  if (found || hasOwn()) return found;
  console.log('No Chromium found; installing one ...');
  const isRoot = process.getuid?.() === 0;
  if (isRoot && succeeds(FROM_DEBIAN)) return onPath();
  if (succeeds('npx playwright install chromium-headless-shell') && hasOwn()) return;
  console.error('The tests need Chromium: install it, or name its path in CHROMIUM_PATH.');
  process.exit(1);
}
