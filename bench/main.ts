import { startService } from '../local-service/service';
import { testing, userOf } from '../local-service/testing/testing';
import { EXPO_ENV, runTogether } from '../scripts/run';
import { serve } from '../scripts/serve';
import { openBrowser } from './browser';
import { benchLists } from './lists';
import { benchSignIn } from './signIn';
import { benchStart } from './start';

const SERVICE_PORT = 4030;
const APP = 'dist/bench/app';
const FLOOR = 'dist/bench/floor';

/** Measures the app at a slowed processor, each time against the least that the stack allows. */
async function bench() {
  await runTogether(
    {
      name: 'The app',
      command: `npx tsx scripts/buildWeb.ts ${APP}`,
      env: { EXPO_PUBLIC_SERVICE_URL: `http://localhost:${SERVICE_PORT}` },
    },
    {
      name: 'An empty app',
      command: `cd bench/floor && npx expo export --platform web --output-dir ../../${FLOOR}`,
      env: EXPO_ENV,
    },
  );
  const service = await startService({ port: SERVICE_PORT });
  const [app, floor] = await Promise.all([serve(APP, 0), serve(FLOOR, 0)]);
  const browser = await openBrowser();
  try {
    await benchStart(browser, { url: app.url, folder: APP }, { url: floor.url, folder: FLOOR });
    const business = await testing(service.url).createBusiness({ daysOfTrade: 30 });
    await benchSignIn(browser, app.url, userOf(business, 'admin'));
    const bigShop = await testing(service.url).createBusiness({ products: 5000, daysOfTrade: 1 });
    // Cards on a phone, a table in a wide window.
    for (const width of [390, 1100]) {
      await benchLists(browser, app.url, floor.url, userOf(bigShop, 'admin'), width);
    }
  } finally {
    await browser.close();
    app.stop();
    floor.stop();
    await service.stop();
  }
}

bench();
