import { StyleSheet } from 'react-native';
import type { Accent } from '@/theme/accents';
import { Text, type TextProps } from '../Text';
import type { Column } from './columns';

interface MoneyColumn<Row> extends Pick<Column<Row>, 'title' | 'sortKey'> {
  amountOf: (row: Row) => number;
  /** Formats the amount, possibly with a sign. */
  money: (amount: number, row: Row) => string;
  color?: (row: Row) => TextProps['color'];
  isStrong?: boolean;
}

/** An amount of 0 is grey: a signal colour would distract from those that need attention. */
export const moneyColor = <Color extends Accent>(amount: number, color?: Color) =>
  Math.abs(amount) < 0.005 ? 'medium' : color;

/** A column for money. It is as wide as the table's longest amount, so that none is cut or wrapped. */
export function moneyColumn<Row>(column: MoneyColumn<Row>): Column<Row> {
  const { amountOf, money, color, isStrong, ...titled } = column;
  const textOf = (row: Row) => money(amountOf(row), row);
  return {
    ...titled,
    align: 'right',
    amount: { of: amountOf, textOf },
    cell: (row) => (
      <Text
        preset="bodySmall"
        color={moneyColor(amountOf(row), color?.(row))}
        style={isStrong && styles.strong}
      >
        {textOf(row)}
      </Text>
    ),
  };
}

const styles = StyleSheet.create({ strong: { fontWeight: '600' } });
