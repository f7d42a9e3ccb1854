import { type Href, useRouter, useSegments } from 'expo-router';

/** Opens a route by its full name. The tabs are there once: from a screen above them the way to a tab leads back. */
export function useOpenRoute() {
  const router = useRouter();
  const [group] = useSegments();
  return (path: Href & string) => {
    if (path.startsWith('/(tabs)/') && group !== '(tabs)') router.dismissTo(path);
    else router.navigate(path);
  };
}
