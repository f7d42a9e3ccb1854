import { type Href, useRouter } from 'expo-router';

/** Leads one screen back. What was opened by its address has nothing behind it: then to `otherwise`. */
export function useGoBack(otherwise: Href = '/(tabs)/home'): () => void {
  const router = useRouter();
  return () => (router.canGoBack() ? router.back() : router.replace(otherwise));
}
