import { useCurrency } from '@/hooks/session/useCurrency';
import { useTenantImage } from '@/hooks/session/useTenantImage';
import { useAuthStore } from '@/stores/session/useAuthStore';

/** The business's data for document headers, and its currency format. */
export function useLetterhead() {
  const tenant = useAuthStore((state) => state.tenant);
  const { formatCurrency } = useCurrency();
  const { getTenantImage } = useTenantImage();
  return {
    businessName: tenant?.name,
    address: tenant?.address,
    phone: tenant?.phone,
    businessImage: getTenantImage(),
    formatCurrency,
  };
}
