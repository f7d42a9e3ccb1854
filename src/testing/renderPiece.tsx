import { act, render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { OverlayHost } from '@/components/ui/overlay/OverlayHost';
import { ThemeProvider } from '@/hooks/ui/useTheme';

const PHONE = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

/** Renders a part of a screen inside the app's providers: colours, safe area, messages. */
export async function renderPiece(piece: ReactElement) {
  render(
    <SafeAreaProvider initialMetrics={PHONE}>
      <ThemeProvider>
        {piece}
        <OverlayHost />
      </ThemeProvider>
    </SafeAreaProvider>,
  );
  // The stored colours and the icon font arrive slightly later.
  await act(async () => {});
}
