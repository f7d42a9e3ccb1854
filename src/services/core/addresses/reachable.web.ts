/**
 * Browsers reach the machine that runs `npm start` where the page comes from, such as through forwarded ports.
 * Only that command sets the variable: the address by which phones reach it.
 */
export function reachable(url: string): string {
  const localHost = process.env.EXPO_PUBLIC_LOCAL_HOST;
  return localHost ? url.replace(localHost, location.hostname) : url;
}
