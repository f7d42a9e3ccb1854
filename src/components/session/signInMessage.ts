import { NETWORK_ERROR_TEXTS } from '@/utils/failures/failures';

// Read from the top: the first phrase that the text contains decides. A connection problem comes with its own
// text, so no word of the service is ever read as one.
const MESSAGES: [RegExp, string][] = [
  // What a start without a connection leaves behind.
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

/** What the sign-in screen says for a failure text of the session. */
export function signInMessage(text: string): string {
  return MESSAGES.find(([phrase]) => phrase.test(text))?.[1] ?? text;
}
