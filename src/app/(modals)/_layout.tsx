import { Stack } from 'expo-router';
import { OverlayHost } from '@/components/ui/overlay/OverlayHost';

export default function ModalsLayout() {
  return (
    <>
      <Stack
        screenOptions={{
          presentation: 'transparentModal',
          headerShown: false,
          contentStyle: { backgroundColor: 'transparent' },
        }}
      >
        <Stack.Screen name="create-product" />
        <Stack.Screen name="create-sale" />
        <Stack.Screen name="sales-return" />
        <Stack.Screen name="new-service" />
        <Stack.Screen name="render-service" />
        <Stack.Screen name="stock-adjustment" />
      </Stack>
      {/* A phone shows these screens in a layer above the app's root, and messages must lie above them. */}
      <OverlayHost />
    </>
  );
}
