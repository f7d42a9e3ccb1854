import { settings } from './settings';

/** Base of every page of the web front end that the app opens or shares; a path beginning with "/" follows. */
export const frontendBaseUrl = settings.webUrl;

// Nothing uses these yet.
export const websiteUrl = settings.siteUrl;
export const serverUrl = settings.serviceUrl;
export const dashboardBaseUrl = settings.dashboardUrl;
