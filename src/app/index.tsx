import { LoadingView } from '@/components/ui/screen/LoadingView';

/** The app's entry. The root's guards redirect to the sign-in or the home tab before this is rendered. */
export default function Index() {
  return <LoadingView text="Initializing..." />;
}
