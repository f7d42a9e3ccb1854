import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { Button } from '../Button';

interface AddFirstButtonProps {
  title: string;
  onPress: () => void;
}

/** In an empty list, adds the first record. In wide windows, the page already has a solid button. */
export function AddFirstButton(props: AddFirstButtonProps) {
  return <Button {...props} icon="add" kind={useWideWindow() ? 'outline' : 'primary'} />;
}
