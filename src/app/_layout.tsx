import { SafeAreaProvider } from 'react-native-safe-area-context';
import { RootLayoutNav } from '@/components/shell/RootLayoutNav';
import { OverlayHost } from '@/components/ui/overlay/OverlayHost';
import { NetworkErrorProvider } from '@/hooks/useNetworkError';
import { SideMenuProvider } from '@/hooks/useSideMenu';
import { ThemeProvider } from '@/hooks/useTheme';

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
