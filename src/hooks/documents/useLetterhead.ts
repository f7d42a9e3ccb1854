import { useCurrency } from '@/hooks/session/useCurrency';
import { useTenantImage } from '@/hooks/session/useTenantImage';
import { useAuthStore } from '@/stores/session/useAuthStore';

/** What the documents say of the signed-in business, and the currency in which they write amounts. */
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
