import { IconButton, type IconButtonProps } from './IconButton';

interface RemoveButtonProps extends Omit<IconButtonProps, 'icon' | 'label' | 'color'> {
  /** The name of what is removed. */
  subject: string;
  icon?: 'trash-outline' | 'close-circle';
}

/** Removes a line or a choice from a form. */
export function RemoveButton({ subject, icon = 'trash-outline', ...button }: RemoveButtonProps) {
  return <IconButton size={20} {...button} icon={icon} label={`Remove ${subject}`} color="danger" />;
}
