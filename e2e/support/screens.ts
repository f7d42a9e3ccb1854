import type { Page } from '@playwright/test';
import { ROUTE_NAMES } from '../../src/domain/session/routes';
import { onScreen } from './flows';

export const SIGNED_IN_ROUTES = ROUTE_NAMES.filter((name) => !name.startsWith('(auth)'));

/** URLs include neither the group nor the index file. */
export const addressOf = (name: string) => name.replace(/^\(\w+\)|\/index$/g, '');

/** A progress bar with a value doesn't mean that something is loading. */
export const spinners = (page: Page) =>
  onScreen(page.getByRole('progressbar').and(page.locator(':not([aria-valuenow])')));
