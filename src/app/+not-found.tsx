import { Redirect } from 'expo-router';

/** Unknown URLs, such as those of old links, open the app's first screen. */
export default function NotFound() {
  return <Redirect href="/" />;
}
