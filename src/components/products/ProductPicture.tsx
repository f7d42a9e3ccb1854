import { Image, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/ui/Icon';
import { useTheme } from '@/hooks/ui/useTheme';

/** The product's picture in a square, or a cube if there is none or it can't be loaded. */
export function ProductPicture({ address, size }: { address: string; size: number }) {
  const { colors } = useTheme();
  return (
    <View style={[styles.frame, { width: size, height: size, backgroundColor: `${colors.primary}15` }]}>
      <Icon name="cube-outline" size={size / 2} color={colors.primary} />
      {address !== '' && <Image source={{ uri: address }} resizeMode="cover" alt="" style={styles.picture} />}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
  picture: { ...StyleSheet.absoluteFill, borderRadius: 12 },
});
