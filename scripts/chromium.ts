import { execSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from '@playwright/test';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function onPath(): string | undefined {
  const folders = process.env.PATH?.split(delimiter) ?? [];
  return NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(existsSync);
}

function installed(): string | undefined {
  const own = chromium.executablePath();
  return process.env.CHROMIUM_PATH || onPath() || (existsSync(own) ? own : undefined);
}

function succeeds(command: string): boolean {
  try {
    execSync(command, { stdio: 'ignore', timeout: 10 * 60_000 });
    return true;
  } catch {
    return false;
  }
}

/** The path of a Chromium executable. Installs it if there is none. */
export function findChromium(): string {
  const found = installed();
  if (found) return found;
  console.log('No Chromium found; installing one ...');
  const isRoot = process.getuid?.() === 0;
  if (isRoot && succeeds('apt-get update && apt-get install -y chromium')) return installed() ?? missing();
  if (succeeds('npx playwright install chromium')) return installed() ?? missing();
  return missing();
}

function missing(): never {
  console.error('The tests need Chromium: install it, or name its path in CHROMIUM_PATH.');
  process.exit(1);
}
