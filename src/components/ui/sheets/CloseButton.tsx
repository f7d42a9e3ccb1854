import { layoutStyles } from '@/theme/layoutStyles';
import { Button } from '../Button';

/** The close button in a sheet's footer, if there is nothing to cancel. */
export function CloseButton({ onPress }: { onPress: () => void }) {
  return <Button kind="outline" title="Close" onPress={onPress} style={layoutStyles.flex1} />;
}
