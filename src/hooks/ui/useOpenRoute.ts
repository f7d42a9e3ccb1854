import { type Href, useRouter, useSegments } from 'expo-router';

/**
 * Opens a route by its full name. From a screen above the tabs the way to a tab leads back: going on would lay a second
 * set of tabs over the first, with timers and lists of its own.
 */
export function useOpenRoute() {
  const router = useRouter();
  const [group] = useSegments();
  return (route: Href) => {
    const path = typeof route === 'string' ? route : route.pathname;
    if (path.startsWith('/(tabs)/') && group !== '(tabs)') router.dismissTo(route);
    else router.navigate(route);
  };
}
