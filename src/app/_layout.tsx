import { type ErrorBoundaryProps, useRouter } from 'expo-router';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { RootLayoutNav } from '@/components/shell/RootLayoutNav';
import { OverlayHost } from '@/components/ui/overlay/OverlayHost';
import { NetworkError } from '@/components/ui/screen/NetworkError';
import { NetworkErrorProvider } from '@/hooks/data/useNetworkError';
import { SideMenuProvider } from '@/hooks/ui/useSideMenu';
import { ThemeProvider } from '@/hooks/ui/useTheme';

export default function RootLayout() {
  return (
    <SafeAreaProvider>
      <ThemeProvider>
        <NetworkErrorProvider>
          <SideMenuProvider>
            <RootLayoutNav />
            <OverlayHost />
          </SideMenuProvider>
        </NetworkErrorProvider>
      </ThemeProvider>
    </SafeAreaProvider>
  );
}

/** In place of the app when a screen can't be drawn, whatever the reason: it leads back to the first one. */
export function ErrorBoundary({ retry }: ErrorBoundaryProps) {
  const router = useRouter();
  const startOver = () => {
    router.replace('/');
    retry();
  };
  return (
    <ThemeProvider>
      <NetworkError
        variant="refused"
        message="Something unexpected happened. Please try again."
        onRetry={startOver}
      />
    </ThemeProvider>
  );
}
