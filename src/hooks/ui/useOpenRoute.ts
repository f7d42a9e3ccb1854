import { type Href, useRouter, useSegments } from 'expo-router';

/**
 * Opens a route by its full name. From a screen above the tabs, a tab is opened by going back: pushing it
 * would mount a second set of tabs, with its own timers and lists.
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
