import { type Href, useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useGoBack } from '@/hooks/ui/useGoBack';
import { useTheme } from '@/hooks/ui/useTheme';
import { IconButton, type IconButtonProps } from '../IconButton';
import { CustomHeader } from './CustomHeader';
import { type FloatingButton, FloatingButtons } from './FloatingButtons';

interface PageProps {
  title: string;
  children: ReactNode;
  /** The buttons at the right end of the header. What is false is passed over. */
  actions?: readonly (IconButtonProps | false | undefined)[];
  /** Whatever else stands there. */
  right?: ReactNode;
  /** Where the back arrow leads; one screen back unless given. */
  backTo?: Href;
  floating?: readonly FloatingButton[] | false;
}

/** The frame of a screen above the tabs: its header, and the rest for its content. */
export function Page({ title, children, actions = [], right, backTo, floating }: PageProps) {
  const router = useRouter();
  const goBack = useGoBack();
  const { colors } = useTheme();
  const { top, left, right: rightInset } = useSafeAreaInsets();
  return (
    <View
      style={[
        styles.fill,
        { backgroundColor: colors.background, paddingTop: top, paddingLeft: left, paddingRight: rightInset },
      ]}
    >
      <CustomHeader
        title={title}
        onBackPress={backTo ? () => router.dismissTo(backTo) : goBack}
        rightElement={
          <View style={styles.actions}>
            {right}
            {actions.map((action) => action && <IconButton key={action.label} color="primary" {...action} />)}
          </View>
        }
      />
      {children}
      {floating && <FloatingButtons buttons={floating} />}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // The last picture, not its wider touch target, stands 16 points from the edge.
  actions: { flexDirection: 'row', alignItems: 'center', marginRight: -10 },
});
