import { type ErrorBoundaryProps, useRouter } from 'expo-router';
import { useLayoutEffect } from 'react';
import { Button } from '@/components/ui/Button';
import { NetworkError } from '@/components/ui/screen/NetworkError';
import { outlastCrash } from '@/hooks/data/forms/drafts';
import { ThemeProvider } from '@/hooks/ui/useTheme';
import { useAuthStore } from '@/stores/session/useAuthStore';

/** Shown instead of the app after any render error, with a way back to the first screen. */
export function CrashScreen({ retry }: ErrorBoundaryProps) {
  // A layout effect runs before the removed forms clean up their drafts.
  useLayoutEffect(outlastCrash, []);
  const router = useRouter();
  const isSignedIn = useAuthStore((state) => state.isAuthenticated);
  const isSigningOut = useAuthStore((state) => state.isLoading);
  const startOver = () => {
    router.replace('/');
    retry();
  };
  // The error may be due to stored session data, and would then return at every start.
  const signOut = () => useAuthStore.getState().logout().then(startOver);
  return (
    <ThemeProvider>
      <NetworkError
        variant="refused"
        message="Something unexpected happened. Please try again."
        onRetry={startOver}
      >
        {isSignedIn && <Button kind="link" title="Logout" onPress={signOut} isBusy={isSigningOut} />}
      </NetworkError>
    </ThemeProvider>
  );
}
