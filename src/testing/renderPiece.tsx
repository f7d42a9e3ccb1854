import { act, render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { OverlayHost } from '@/components/ui/overlay/OverlayHost';
import { ThemeProvider } from '@/hooks/ui/useTheme';

const PHONE = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

/** Draws a part of a screen with what the app's root gives it: colours, safe edges, messages. */
export async function renderPiece(piece: ReactElement) {
  render(
    <SafeAreaProvider initialMetrics={PHONE}>
      <ThemeProvider>
        {piece}
        <OverlayHost />
      </ThemeProvider>
    </SafeAreaProvider>,
  );
  // The stored colours and the pictures' font arrive a little later.
  await act(async () => {});
}
