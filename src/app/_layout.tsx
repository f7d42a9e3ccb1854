import { SafeAreaProvider } from 'react-native-safe-area-context';
import { RootLayoutNav } from '@/components/shell/RootLayoutNav';
import { OverlayHost } from '@/components/ui/overlay/OverlayHost';
import { PressGuard } from '@/components/ui/overlay/PressGuard';
import { NetworkErrorProvider } from '@/hooks/data/useNetworkError';
import { SideMenuProvider } from '@/hooks/ui/useSideMenu';
import { ThemeProvider } from '@/hooks/ui/useTheme';
import { followWindow } from '@/platform/windowSize';

export default function RootLayout() {
  return (
    <SafeAreaProvider onLayout={followWindow}>
      <ThemeProvider>
        <NetworkErrorProvider>
          <SideMenuProvider>
            <PressGuard>
              <RootLayoutNav />
              <OverlayHost />
            </PressGuard>
          </SideMenuProvider>
        </NetworkErrorProvider>
      </ThemeProvider>
    </SafeAreaProvider>
  );
}

export { CrashScreen as ErrorBoundary } from '@/components/shell/CrashScreen';
