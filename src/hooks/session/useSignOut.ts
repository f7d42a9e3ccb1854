import { useRouter } from 'expo-router';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { confirm } from '@/stores/ui/overlays';

let isAsked = false;

/** Signs out after a confirmation. Concurrent calls count as one. */
export function useSignOut(): () => Promise<void> {
  const router = useRouter();

  async function signOutIfSure() {
    const isSure = await confirm({
      title: 'Confirm Logout',
      message: 'Are you sure you want to log out of your account?',
      confirmText: 'Logout',
      isDestructive: true,
      icon: 'log-out-outline',
    });
    if (!isSure) return;
    await useAuthStore.getState().logout();
    router.replace('/(auth)/login');
  }

  return async () => {
    if (isAsked) return;
    isAsked = true;
    await signOutIfSure().finally(() => {
      isAsked = false;
    });
  };
}
