import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/ui/Text';
import type { Product } from '@/domain/products/product';
import { markup } from '@/domain/products/productFigures';
import { useTheme } from '@/hooks/ui/useTheme';
import type { ThemeColors } from '@/theme/themeColors';
import { percentText } from '@/utils/values/numbers';

interface MarkupBarProps {
  product: Product;
  /** Shown before the figure. */
  label?: string;
  decimals: number;
}

/** The markup as a figure and as a bar, which is full at 100 %. */
export function MarkupBar({ product, label = '', decimals }: MarkupBarProps) {
  const { colors } = useTheme();
  const { sellingPrice, costPrice } = product;
  const percent = sellingPrice ? markup(sellingPrice, costPrice) : 0;
  return (
    <>
      <View style={[styles.track, { backgroundColor: colors.border }]}>
        <View
          style={[
            styles.fill,
            { width: `${Math.min(Math.max(percent, 0), 100)}%`, backgroundColor: fillColor(percent, colors) },
          ]}
        />
      </View>
      <Text preset="caption" color="medium" style={styles.figure}>
        {label + percentText(percent, decimals)}
      </Text>
    </>
  );
}

function fillColor(percent: number, colors: ThemeColors): string {
  if (percent >= 50) return colors.success;
  if (percent >= 25) return `${colors.success}CC`;
  return percent >= 10 ? colors.warning : colors.danger;
}

const styles = StyleSheet.create({
  track: { height: 4, borderRadius: 2 },
  fill: { height: 4, borderRadius: 2 },
  figure: { marginTop: 4 },
});
