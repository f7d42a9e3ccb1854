import { execSync } from 'node:child_process';
import { cpSync, mkdtempSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';

// Generating the projects runs the plugins. It also rewrites package.json and app.json, so it works on a copy.
const copy = mkdtempSync(join(tmpdir(), 'native-projects-'));
try {
  for (const name of ['app.json', 'package.json', 'assets', 'plugins']) {
    cpSync(name, join(copy, name), { recursive: true });
  }
  symlinkSync(resolve('node_modules'), join(copy, 'node_modules'), 'junction');
  execSync('npx expo prebuild --no-install', { cwd: copy, stdio: 'inherit' });
} finally {
  rmSync(copy, { recursive: true });
}
