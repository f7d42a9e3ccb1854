import { defineConfig } from '@playwright/test';

/** The browser build has the service's address in it, so the ports are chosen before it is made. */
const SERVICE_PORT = Number(process.env.E2E_PORT ?? 4020);
const APP_PORT = SERVICE_PORT + 1;

export const SERVICE_URL = `http://localhost:${SERVICE_PORT}`;
export const BUILD_FOLDER = 'dist/e2e';

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  // A busy machine draws slowly; a flow that waits longer is still the same flow.
  timeout: 120_000,
  expect: { timeout: 15_000 },
  // A flow that passes only at its second try is named in the report.
  retries: 1,
  reporter: 'list',
  use: {
    baseURL: `http://localhost:${APP_PORT}`,
    viewport: { width: 390, height: 844 },
    launchOptions: { executablePath: process.env.CHROMIUM_PATH },
    screenshot: 'only-on-failure',
  },
  webServer: [
    { command: `PORT=${SERVICE_PORT} npx tsx local-service/main.ts`, port: SERVICE_PORT },
    { command: `npx tsx scripts/serve.ts ${BUILD_FOLDER} ${APP_PORT}`, port: APP_PORT },
  ],
});
