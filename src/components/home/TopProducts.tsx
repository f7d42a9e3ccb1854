import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/ui/Text';
import type { TopProduct } from '@/domain/home/dashboard';
import type { Money } from '@/utils/values/money';
import { formatNumber } from '@/utils/values/numbers';
import { RowCard } from './RowCard';
import { Section } from './Section';

interface TopProductsProps {
  products: TopProduct[];
  formatAmount: Money;
}

export function TopProducts({ products, formatAmount }: TopProductsProps) {
  return (
    <Section title="Top Products">
      <RowCard>
        {products.map(({ name, quantity, revenue }, index) => (
          <Fragment key={index}>
            <View style={styles.texts}>
              <Text preset="bodySmall">{name}</Text>
              <Text preset="caption" color="medium">
                {quantity === 1 ? '1 unit sold' : `${formatNumber(quantity)} units sold`}
              </Text>
            </View>
            <Text preset="bodySmall" style={styles.strong}>
              {formatAmount(revenue)}
            </Text>
          </Fragment>
        ))}
      </RowCard>
    </Section>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 4 },
  strong: { fontWeight: '600' },
});
