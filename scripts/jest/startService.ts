import { type RunningService, startService } from '../../local-service/service';

declare global {
  var localService: RunningService | undefined;
}

/** Starts one local service for all tests of a run. They get its URL from the same variable as a build. */
export default async function start() {
  globalThis.localService = await startService();
  process.env.EXPO_PUBLIC_SERVICE_URL = globalThis.localService.url;
}
