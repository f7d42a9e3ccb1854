import { spawn } from 'node:child_process';
import { networkInterfaces } from 'node:os';
import { DEMO_USERS } from '../local-service/demo/demo';
import { startService } from '../local-service/service';
import type { Mail } from '../local-service/world';

const SERVICE_PORT = 4010;
const APP_PORT = 8081;

/** This machine's address in the local network, where a phone can reach it. */
function localAddress(): string {
  const addresses = Object.values(networkInterfaces()).flat();
  return addresses.find((one) => one?.family === 'IPv4' && !one.internal)?.address ?? 'localhost';
}

/** Starts the local service and the app, for the browser and for a phone in the same network. */
async function start() {
  const address = localAddress();
  const onMail = ({ to, link }: Mail) => console.log(`Mail to ${to}: http://localhost:${APP_PORT}${link}`);
  const service = await startService({ port: SERVICE_PORT, onMail })
    // Something else has the port: any other will do, since the app is told the address.
    .catch(() => startService({ onMail }));
  const serviceUrl = service.url.replace('localhost', address);
  const users = DEMO_USERS.map(({ email, password }) => `    ${email.padEnd(30)} ${password}`).join('\n');
  console.log(`
  The app:            http://localhost:${APP_PORT}
  The local service:  ${serviceUrl}

  Sign in as one of these, with the password beside it:
${users}

  On a phone in the same network: open the Expo Go app and scan the code below,
  or enter exp://${address}:${APP_PORT} there.
`);
  const expo = spawn('npx', ['expo', 'start', '--web', '--port', String(APP_PORT)], {
    stdio: 'inherit',
    env: {
      ...process.env,
      EXPO_PUBLIC_SERVICE_URL: serviceUrl,
      EXPO_PUBLIC_WEB_URL: `${serviceUrl}/web?page=`,
      EXPO_NO_TELEMETRY: '1',
    },
  });
  expo.on('close', (code) => process.exit(code ?? 0));
}

start().catch((failure: Error) => {
  console.error(`The app can't start: ${failure.message}`);
  process.exit(1);
});
