/** The deployment's addresses. Expo puts EXPO_PUBLIC_ values into the bundle only when named in full. */
export const settings = {
  serviceUrl: process.env.EXPO_PUBLIC_SERVICE_URL ?? '',
  webUrl: process.env.EXPO_PUBLIC_WEB_URL ?? '',
  siteUrl: process.env.EXPO_PUBLIC_SITE_URL ?? '',
  dashboardUrl: process.env.EXPO_PUBLIC_DASHBOARD_URL ?? '',
  supportEmail: process.env.EXPO_PUBLIC_SUPPORT_EMAIL ?? '',
  /** Without it the phone isn't registered for pushed notifications. */
  pushProjectId: process.env.EXPO_PUBLIC_PUSH_PROJECT_ID,
  /** Optional overrides, for services that don't follow the usual paths. */
  apiBaseUrl: process.env.EXPO_PUBLIC_API_URL,
  webSocketUrl: process.env.EXPO_PUBLIC_WS_URL,
};
