import { type RunningService, startService } from '../../local-service/service';

declare global {
  var localService: RunningService | undefined;
}

/** Starts one local service for all tests of a run; its address reaches them as a deployment's does. */
export default async function start() {
  globalThis.localService = await startService();
  process.env.EXPO_PUBLIC_SERVICE_URL = globalThis.localService.url;
}
