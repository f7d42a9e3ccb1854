import { spawn } from 'node:child_process';

export interface Job {
  name: string;
  command: string;
  env?: Record<string, string>;
}

/** Runs a command and returns whether it succeeded. Its output is printed at the end, in one piece. */
function run({ name, command, env }: Job): Promise<boolean> {
  const start = Date.now();
  const child = spawn(command, { shell: true, env: { ...process.env, ...env } });
  let output = '';
  child.stdout.on('data', (data) => (output += data));
  child.stderr.on('data', (data) => (output += data));
  return new Promise((resolve) => {
    child.on('close', (code) => {
      const seconds = Math.round((Date.now() - start) / 1000);
      console.log(
        `\n=== ${name}: ${code === 0 ? 'done' : 'FAILED'} after ${seconds} s ===\n${output.trim()}`,
      );
      resolve(code === 0);
    });
  });
}

/** Runs the jobs in parallel, and exits if one of them fails. */
export async function runTogether(...jobs: Job[]) {
  const results = await Promise.all(jobs.map(run));
  if (results.includes(false)) process.exit(1);
}

/** Expo's tools, for Node.js to run: on Windows, npx is a script that only a shell finds. */
export const EXPO = require.resolve('expo/bin/cli');

/** Makes Expo's tools work offline. */
export const EXPO_ENV = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' };
