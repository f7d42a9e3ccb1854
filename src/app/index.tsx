import { useRouter } from 'expo-router';
import { useEffect } from 'react';
import { LoadingView } from '@/components/ui/LoadingView';
import { useAuthStore } from '@/stores/useAuthStore';

/** Where the app opens: leads on as soon as it is known who is signed in. */
export default function Index() {
  const router = useRouter();
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  const isSettled = useAuthStore((state) => state.isInitialized && !state.isLoading);

  useEffect(() => {
    if (isSettled) router.replace(isAuthenticated ? '/(tabs)/home' : '/(auth)/login');
  }, [isSettled, isAuthenticated, router]);

  return <LoadingView text="Initializing..." />;
}
