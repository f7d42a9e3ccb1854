import { BUILD_FOLDER, SERVICE_URL } from '../playwright.config';
import { findChromium } from './chromium';
import { runTogether } from './run';

/** Runs all tests: rules, stores and screens with Jest, then whole flows in a browser. */
async function test() {
  const CHROMIUM_PATH = findChromium();
  await runTogether(
    { name: 'Tests of the parts', command: 'npx jest --silent' },
    {
      name: 'Browser build',
      command: `npx tsx scripts/buildWeb.ts ${BUILD_FOLDER}`,
      env: { EXPO_PUBLIC_SERVICE_URL: SERVICE_URL },
    },
  );
  await runTogether({ name: 'Tests in the browser', command: 'npx playwright test', env: { CHROMIUM_PATH } });
}

test();
