export default async function stop() {
  await globalThis.localService?.stop();
}
