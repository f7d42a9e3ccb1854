import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTheme } from '@/hooks/useTheme';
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
  const router = useRouter();
  const { colors } = useTheme();
  const { top, left, right: rightInset } = useSafeAreaInsets();
  // A page that was opened by its address has nothing behind it.
  const goBack = () => (router.canGoBack() ? router.back() : router.replace('/(tabs)/home'));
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
