import { lazyScreen } from '@/components/ui/screen/lazyScreen';

export default lazyScreen(
  async () => (await import('@/components/liabilities/list/LiabilitiesScreen')).LiabilitiesScreen,
);
