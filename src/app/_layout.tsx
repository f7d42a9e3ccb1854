import { SafeAreaProvider } from 'react-native-safe-area-context';
import { RootLayoutNav } from '@/components/shell/RootLayoutNav';
import { OverlayHost } from '@/components/ui/overlay/OverlayHost';
import { NetworkErrorProvider } from '@/hooks/useNetworkError';
import { SideMenuProvider } from '@/hooks/useSideMenu';
import { ThemeProvider } from '@/hooks/useTheme';

/** Shown while a screen's code is on its way. */
export { LoadingView as SuspenseFallback } from '@/components/ui/LoadingView';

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
