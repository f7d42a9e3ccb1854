import { type Href, useRouter } from 'expo-router';

/** Goes back one screen. If the app was opened at this screen, goes to `otherwise`. */
export function useGoBack(otherwise: Href = '/(tabs)/home'): () => void {
  const router = useRouter();
  return () => (router.canGoBack() ? router.back() : router.replace(otherwise));
}
