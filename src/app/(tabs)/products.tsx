import { lazyScreen } from '@/components/ui/lazyScreen';

export default lazyScreen(async () => (await import('@/components/products/ProductsTab')).ProductsTab);
