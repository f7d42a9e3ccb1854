import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useGoBack } from '@/hooks/ui/useGoBack';
import { useTheme } from '@/hooks/ui/useTheme';
import { CustomHeader } from './CustomHeader';

interface PageProps {
  title: string;
  children: ReactNode;
  /** Stands at the right end of the header. */
  right?: ReactNode;
  /** Where the back arrow leads; one screen back unless given. */
  onBackPress?: () => void;
}

/** The frame of a screen above the tabs: its header, and the rest for its content. */
export function Page({ title, children, right, onBackPress }: PageProps) {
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
      <CustomHeader title={title} onBackPress={onBackPress ?? goBack} rightElement={right} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
