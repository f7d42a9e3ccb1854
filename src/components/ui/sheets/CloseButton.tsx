import { SheetButton } from './SheetFooter';

/** The close button in a sheet's footer, if there is nothing to cancel. */
export function CloseButton({ onPress }: { onPress: () => void }) {
  return <SheetButton kind="outline" title="Close" onPress={onPress} />;
}
