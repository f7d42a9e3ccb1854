import { API_CONFIG, getBaseUrl } from './endpoints';
import { settings } from './settings';

const baseUrl = getBaseUrl();
const imageBaseUrl = API_CONFIG.BASE_URL;

export const config = {
  tenantImageBaseUrl: `${imageBaseUrl}/companyImage`,
  subTenantImageBaseUrl: `${imageBaseUrl}/companyImage/subLocationImage`,
  tenantProductImageBaseUrl: `${imageBaseUrl}/productImages`,
  subTenantProductImageBaseUrl: `${imageBaseUrl}/productImages/subLocationProductImages`,
  baseUrl,
  apiBaseUrl: settings.apiBaseUrl ?? `${imageBaseUrl}/api`,
  publicBaseUrl: settings.webUrl,
  ws_url: settings.webSocketUrl ?? `${API_CONFIG.WS_URL}/support`,
  websocket: {
    supportPath: '/support',
    mainPath: '/',
    heartbeatInterval: 30_000,
    reconnectDelay: 2000,
    maxReconnectAttempts: 5,
  },
  trackingEndpoint: '/api/track-visit',
  isDev: false,
  isProd: true,
  isServer: typeof window === 'undefined',
} as const;
