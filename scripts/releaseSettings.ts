import { existsSync, readFileSync } from 'node:fs';
import { parseEnv } from 'node:util';

const read = (file: string) => (existsSync(file) ? parseEnv(readFileSync(file, 'utf8')) : {});

const own = {
  ...read('.env.production'),
  ...read('.env.local'),
  ...read('.env.production.local'),
  ...process.env,
};
const forgotten = Object.entries(read('.env')).filter(([name]) => own[name] === undefined);

// A build with these settings would send passwords to a port on the user's own machine.
if (forgotten.length > 0) {
  const lines = forgotten.map(([name, value]) => `  ${name}=${value}`);
  console.error(
    `These addresses are still those for development. Set them in .env.local (see docs/releases.md):\n${lines.join('\n')}`,
  );
  process.exit(1);
}
