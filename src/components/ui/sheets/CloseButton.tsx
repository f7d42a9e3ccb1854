import { layoutStyles } from '@/theme/layoutStyles';
import { Button } from '../Button';

/** The way out in a sheet's footer, where there is nothing to cancel. */
export function CloseButton({ onPress }: { onPress: () => void }) {
  return <Button kind="outline" title="Close" onPress={onPress} style={layoutStyles.flex1} />;
}
