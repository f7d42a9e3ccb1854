import { LoadingView } from '@/components/ui/screen/LoadingView';

/** Where the app opens. The root's guards lead on to the sign-in or the home tab before this is drawn. */
export default function Index() {
  return <LoadingView text="Initializing..." />;
}
