import type { ConfigContext, ExpoConfig } from 'expo/config';

/** Where the link in the mail about a forgotten password leads. */
const RESET_PATH = '/(auth)/reset-password';

const { GOOGLE_SERVICES_FILE, EXPO_PUBLIC_SITE_URL = '' } = process.env;

// Phones hand over only secure addresses, and no development machine can prove that the app is its own.
const site = EXPO_PUBLIC_SITE_URL.startsWith('https:') ? new URL(EXPO_PUBLIC_SITE_URL).hostname : null;

/** Adds to `app.json` what depends on the settings of a build. */
export default ({ config }: ConfigContext): Partial<ExpoConfig> => ({
  ...config,
  ios: { ...config.ios, associatedDomains: site ? [`applinks:${site}`] : undefined },
  android: {
    ...config.android,
    // Without it, Android gives the app no address for pushed notifications.
    googleServicesFile: GOOGLE_SERVICES_FILE || undefined,
    intentFilters: site
      ? [
          {
            action: 'VIEW',
            autoVerify: true,
            data: [{ scheme: 'https', host: site, path: RESET_PATH }],
            category: ['BROWSABLE', 'DEFAULT'],
          },
        ]
      : undefined,
  },
});
