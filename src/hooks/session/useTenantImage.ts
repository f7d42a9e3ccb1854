import { config } from '@/services/core/addresses/config';
import { useAuthStore } from '@/stores/session/useAuthStore';

const { tenantImageBaseUrl, subTenantImageBaseUrl, tenantProductImageBaseUrl, subTenantProductImageBaseUrl } =
  config;

const DEFAULT_LOGO = '/Corvane_logo.png';
const DEFAULT_PRODUCT_IMAGE = '/default-product.png';

/** If a record has no name, there is no picture at its URL. */
export function imageAddress(base: string, name?: string | null): string {
  return `${base}/${encodeURIComponent((name ?? '').trim())}`;
}

/** The URLs of the business's logo and its products' pictures. */
export function useTenantImage() {
  const tenant = useAuthStore((state) => state.tenant);
  const isBranch = useAuthStore((state) => state.isSubLocationUser);
  return {
    getTenantImage(): string {
      if (!tenant?.companyImage) return DEFAULT_LOGO;
      return imageAddress(isBranch ? subTenantImageBaseUrl : tenantImageBaseUrl, tenant.name);
    },
    getProductImage(imageName?: string | null, forBranch = false): string {
      if (!imageName) return DEFAULT_PRODUCT_IMAGE;
      return imageAddress(
        isBranch || forBranch ? subTenantProductImageBaseUrl : tenantProductImageBaseUrl,
        imageName,
      );
    },
    tenantImageBaseUrl,
    subTenantImageBaseUrl,
    tenantProductImageBaseUrl,
    subTenantProductImageBaseUrl,
  };
}
