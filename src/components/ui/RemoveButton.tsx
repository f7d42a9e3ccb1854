import { READING_TIME } from '@/hooks/ui/useLayer';
import { holdPresses } from '@/stores/core/overlays';
import { IconButton, type IconButtonProps } from './IconButton';

interface RemoveButtonProps extends Omit<IconButtonProps, 'icon' | 'label' | 'color'> {
  /** The name of what is taken out. */
  subject: string;
  icon?: 'trash-outline' | 'close-circle';
}

/** Takes a line out of a form. The next one moves into its place, where a second press would take it out, too. */
export function RemoveButton({ subject, icon = 'trash-outline', onPress, ...button }: RemoveButtonProps) {
  function remove() {
    holdPresses(READING_TIME);
    onPress();
  }
  return (
    <IconButton
      size={20}
      {...button}
      icon={icon}
      label={`Remove ${subject}`}
      color="danger"
      onPress={remove}
    />
  );
}
