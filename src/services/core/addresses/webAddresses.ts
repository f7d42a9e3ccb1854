import { settings } from './settings';

/** The base URL of all pages in the web front end; paths begin with "/". */
export const frontendBaseUrl = settings.webUrl;

// Unused so far.
export const websiteUrl = settings.siteUrl;
export const serverUrl = settings.serviceUrl;
export const dashboardBaseUrl = settings.dashboardUrl;
