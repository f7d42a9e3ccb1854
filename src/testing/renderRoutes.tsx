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

/** Renders screens at their routes inside the app's providers: colours and messages. */
export function renderRoutes(routes: Record<string, ComponentType>, initialUrl = '/') {
  const app = renderRouter({ _layout: Root, ...routes }, { initialUrl, wrapper: ThemeProvider });
  // The router's helper enables fake timers, but the service needs real ones.
  jest.useRealTimers();
  return app;
}
