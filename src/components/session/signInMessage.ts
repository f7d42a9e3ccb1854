import { NETWORK_ERROR_TEXTS } from '@/utils/failures/failures';

// The first match counts. Network errors have their own text, which no message from the service matches.
const MESSAGES: [RegExp, string][] = [
  // Left behind by a start without a connection.
  [/^offline$/, NETWORK_ERROR_TEXTS.offline],
  [
    /Tenant verification required/,
    'Your business needs to be verified. Please check your email for verification instructions.',
  ],
  [/Invalid email or password/, 'Invalid email or password. Please try again.'],
  [/session verification failed/, 'Session verification failed. Please try logging in again.'],
  [/Email and password are required/, 'Please enter both email and password.'],
  [/Tenant not found/, 'Unable to find your business account. Please contact support.'],
  [/Sub-location tenant not found/, 'Unable to find your branch account. Please contact your administrator.'],
];

/** The sign-in screen's message for an error of the session. */
export function signInMessage(text: string): string {
  return MESSAGES.find(([phrase]) => phrase.test(text))?.[1] ?? text;
}
