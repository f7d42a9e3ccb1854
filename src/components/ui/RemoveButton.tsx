import { StyleSheet } from 'react-native';
import { READING_TIME } from '@/hooks/ui/useLayer';
import { holdPlace, useOverlays } from '@/stores/core/overlays';
import { IconButton, type IconButtonProps } from './IconButton';

interface RemoveButtonProps extends Omit<IconButtonProps, 'icon' | 'label' | 'color'> {
  /** The name of what is taken out. */
  subject: string;
  icon?: 'trash-outline' | 'close-circle';
}

/**
 * Takes a line out of a form. The next one moves into its place, where a second press would take it out, too. A quick
 * press on another bin may have been meant for a line that has just moved away, so none takes it.
 */
export function RemoveButton(props: RemoveButtonProps) {
  const { subject, icon = 'trash-outline', onPress, style, ...button } = props;
  const haveMoved = useOverlays(({ heldPlace }) => heldPlace !== null);
  function remove() {
    holdPlace(READING_TIME);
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
      style={[style, haveMoved && styles.dead]}
    />
  );
}

const styles = StyleSheet.create({ dead: { pointerEvents: 'none' } });
