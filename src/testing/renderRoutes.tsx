import { Slot } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import type { ComponentType } from 'react';
import { OverlayHost } from '@/components/ui/overlay/OverlayHost';
import { ThemeProvider } from '@/hooks/ui/useTheme';

function Root() {
  return (
    <>
      <Slot />
      <OverlayHost />
    </>
  );
}

/** Draws screens at their routes, with what the app's root gives them: colours and messages. */
export function renderRoutes(routes: Record<string, ComponentType>, initialUrl = '/') {
  const app = renderRouter({ _layout: Root, ...routes }, { initialUrl, wrapper: ThemeProvider });
  // The router's helper stops the clock, but the service answers in its own time.
  jest.useRealTimers();
  return app;
}
