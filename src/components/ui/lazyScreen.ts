import { type ComponentType, lazy } from 'react';

/** A route's screen whose code is loaded when the route is first opened. The router waits for it. */
export function lazyScreen(load: () => Promise<ComponentType>) {
  return lazy(async () => ({ default: await load() }));
}
