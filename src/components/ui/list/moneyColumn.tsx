import { StyleSheet } from 'react-native';
import type { Accent } from '@/theme/accents';
import { Text, type TextProps } from '../Text';
import type { Column } from './columns';

interface MoneyColumn<Row> extends Pick<Column<Row>, 'title' | 'sortKey'> {
  amountOf: (row: Row) => number;
  /** How an amount is written: the business's own way, perhaps with a sign before it. */
  money: (amount: number, row: Row) => string;
  color?: (row: Row) => TextProps['color'];
  isStrong?: boolean;
}

/** An amount that is nothing asks for no attention: in its signal colour it would hide those that do. */
export const moneyColor = <Color extends Accent>(amount: number, color?: Color) =>
  Math.abs(amount) < 0.005 ? 'medium' : color;

/** Amounts of money. The column has the room that its table's longest one needs, so that none is cut or broken. */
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
