import { StyleSheet, View } from 'react-native';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import { IconButton, type IconButtonProps } from './IconButton';
import { ActionBar } from './sheets/ActionBar';

export type ToolButtonProps = Omit<IconButtonProps, 'size' | 'style'>;

/** A tool beside a title: with its name in wide windows, as an icon on phones. */
export function ToolButton(props: ToolButtonProps) {
  if (!useWideWindow()) return <IconButton color="primary" {...props} />;
  return (
    <View style={styles.named}>
      <ActionBar actions={[props]} isQuiet />
    </View>
  );
}

const styles = StyleSheet.create({
  // With its name, it is four points higher than an icon. Headers are as high with both.
  // Their touch targets overlap a little, or on small tablets a title with four of them would break.
  named: { marginVertical: -2, marginHorizontal: -4 },
});
