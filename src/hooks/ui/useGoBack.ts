import { type Href, useRouter } from 'expo-router';
import { mayOpen } from '@/domain/session/routes';
import { useSession } from '@/hooks/session/useSession';

const HOME = '/(tabs)/home';

/**
 * Goes back one screen. If the app was opened at this screen, goes to `otherwise`, or home for users who
 * can't open that.
 */
export function useGoBack(otherwise: Href = HOME): () => void {
  const router = useRouter();
  const viewer = useSession();
  const path = typeof otherwise === 'string' ? otherwise : otherwise.pathname;
  return () => {
    if (router.canGoBack()) router.back();
    else router.replace(mayOpen(viewer, path) ? otherwise : HOME);
  };
}
