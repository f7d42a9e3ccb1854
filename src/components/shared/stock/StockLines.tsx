import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { Button } from '@/components/ui/Button';
import { Card } from '@/components/ui/cards/Card';
import { RemoveButton } from '@/components/ui/RemoveButton';
import { Text } from '@/components/ui/Text';
import type { StockLine } from '@/domain/products/stockLine';
import { showToast } from '@/stores/core/overlays';

interface StockLinesProps<Line> {
  /** The number of lines follows it. */
  title: string;
  value: readonly Line[];
  onChange: (lines: Line[]) => void;
  /** Stands under a line's name. */
  badge?: (line: Line) => string;
  hasClearAll?: boolean;
  readOnly?: boolean;
  /** The fields of one line. */
  children: (line: Line, onChange: (line: Line) => void) => ReactNode;
}

/** The lines of a form, a card each; nothing while there are none. */
export function StockLines<Line extends StockLine>(props: StockLinesProps<Line>) {
  const { title, value: lines, onChange, badge, hasClearAll, readOnly, children } = props;
  if (lines.length === 0) return null;
  return (
    <View style={styles.lines}>
      <View style={styles.head}>
        <Text preset="button" role="heading" style={styles.title}>
          {`${title} (${lines.length})`}
        </Text>
        {hasClearAll && (
          <Button kind="link" title="Clear All" disabled={readOnly} onPress={() => onChange([])} />
        )}
      </View>
      {lines.map((line) => {
        const { id, name } = line.product;
        const note = badge?.(line);
        return (
          <Card key={id} style={styles.card}>
            <View style={styles.lineHead}>
              <View style={styles.title}>
                <Text preset="button">{name}</Text>
                {note ? <Badge label={note} /> : null}
              </View>
              <RemoveButton
                subject={name}
                disabled={readOnly}
                onPress={() => onChange(lines.filter((other) => other !== line))}
                style={styles.remove}
              />
            </View>
            {children(line, (changed) => onChange(lines.map((other) => (other === line ? changed : other))))}
          </Card>
        );
      })}
    </View>
  );
}

/** The lines with a new one at their end. A product has one line only, and the user is told so. */
export function withLine<Line extends StockLine>(lines: Line[], line: Line): Line[] {
  const { id } = line.product;
  if (!id) showToast('Invalid product - missing ID', 'error');
  else if (lines.some(({ product }) => product.id === id)) showToast('Product already added', 'warning');
  else return [...lines, line];
  return lines;
}

const styles = StyleSheet.create({
  lines: { gap: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1, gap: 4 },
  card: { gap: 12 },
  lineHead: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  remove: { marginVertical: -12, marginRight: -12 },
});
