import { Redirect } from 'expo-router';

/** An address that leads nowhere, such as one of an old link, opens the app where it always opens. */
export default function NotFound() {
  return <Redirect href="/" />;
}
