import { type ErrorBoundaryProps, useRouter } from 'expo-router';
import { Button } from '@/components/ui/Button';
import { NetworkError } from '@/components/ui/screen/NetworkError';
import { ThemeProvider } from '@/hooks/ui/useTheme';
import { useAuthStore } from '@/stores/session/useAuthStore';

/** In place of the app when a screen can't be drawn, whatever the reason: it leads back to the first one. */
export function CrashScreen({ retry }: ErrorBoundaryProps) {
  const router = useRouter();
  const isSignedIn = useAuthStore((state) => state.isAuthenticated);
  const isSigningOut = useAuthStore((state) => state.isLoading);
  const startOver = () => {
    router.replace('/');
    retry();
  };
  // What is kept of the session may be what breaks the screen, and would do so again at every start.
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
