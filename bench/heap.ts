import type { Browser, Page } from '@playwright/test';
import { addressOf, SIGNED_IN_ROUTES, spinners } from '../e2e/support/screens';
import { userOf } from '../local-service/testing/testing';
import { openHome, printRatio } from './browser';
import type { Service } from './shops';

const ROUNDS = 5;
/** Long enough for a screen to start loading. */
const GLANCE = 300;

/** Navigates like the browser's Back and Forward, since a reload would clear the heap. */
async function visit(page: Page, address: string) {
  await page.evaluate((address) => {
    history.pushState(null, '', address);
    dispatchEvent(new PopStateEvent('popstate'));
  }, address);
  await page.waitForTimeout(GLANCE);
  await spinners(page).first().waitFor({ state: 'detached' });
  if (!page.url().endsWith(address)) throw new Error(`${address} led to ${page.url()}`);
}

interface Snapshot {
  /** All nodes in a flat array of numbers. `meta` has the names of their fields and types. */
  nodes: number[];
  snapshot: { meta: { node_fields: string[]; node_types: [string[]] } };
}

/**
 * The heap's size after garbage collection, without compiled code: that grows as long as new functions become
 * hot, and is released when memory is low.
 */
async function megabytesHeld(page: Page): Promise<number> {
  const devtools = await page.context().newCDPSession(page);
  const chunks: string[] = [];
  devtools.on('HeapProfiler.addHeapSnapshotChunk', ({ chunk }) => chunks.push(chunk));
  await devtools.send('HeapProfiler.takeHeapSnapshot');
  await devtools.detach();
  const { nodes, snapshot }: Snapshot = JSON.parse(chunks.join(''));
  const { node_fields: fields, node_types } = snapshot.meta;
  const [type, size, code] = [
    fields.indexOf('type'),
    fields.indexOf('self_size'),
    node_types[0].indexOf('code'),
  ];
  let bytes = 0;
  for (let node = 0; node < nodes.length; node += fields.length)
    if (nodes[node + type] !== code) bytes += nodes[node + size] ?? 0;
  return bytes / 2 ** 20;
}

/** Measures whether screens leak memory, since the app stays open all day. */
export async function benchHeap(browser: Browser, url: string, service: Service) {
  const user = userOf(await service.createBusiness({ daysOfTrade: 30 }), 'admin');
  const [customer] = (await service.records(user.email)).customers;
  const addresses = SIGNED_IN_ROUTES.map(addressOf).map((address) =>
    address.endsWith('/customer-details') ? `${address}?id=${customer?.id}` : address,
  );

  const page = await openHome(browser, url, user);
  const sizes: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    for (const address of [...addresses, '/home']) await visit(page, address);
    sizes.push(await megabytesHeld(page));
  }
  await page.context().close();

  const listed = sizes.map((size) => size.toFixed(1)).join(', ');
  console.log(`Held after each of ${ROUNDS} rounds through all ${addresses.length} screens: ${listed} MB`);
  printRatio(sizes.at(-1) ?? Number.NaN, sizes[0] ?? Number.NaN, 1.2);
}
