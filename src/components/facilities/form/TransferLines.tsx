import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/ui/Button';
import { Card } from '@/components/ui/cards/Card';
import { Field } from '@/components/ui/fields/Field';
import { RemoveButton } from '@/components/ui/RemoveButton';
import { Text } from '@/components/ui/Text';
import type { TransferErrors } from '@/domain/facilities/transferForm';
import { newLine, type TransferLine } from '@/domain/facilities/transferLine';
import { type Source, TransferLineFields } from './TransferLineFields';

interface TransferLinesProps {
  value: TransferLine[];
  onChange: (lines: TransferLine[]) => void;
  source: Source | null;
  errors: TransferErrors;
  readOnly: boolean;
}

/** The products of a transfer with several. The button is below them, where the next one appears. */
export function TransferLines({ value: lines, onChange, source, errors, readOnly }: TransferLinesProps) {
  const next = lines.find(({ product }) => !product);
  const addMultipleItem = () => onChange([...lines, newLine(lines)]);
  return (
    <Field label="Products to Transfer" error={errors.items}>
      <View style={styles.lines}>
        {lines.map((line, index) => (
          <Card key={line.key} style={styles.card}>
            <View style={styles.head}>
              <Text preset="button" role="heading">{`Product #${index + 1}`}</Text>
              {lines.length > 1 && (
                <RemoveButton
                  subject={`product #${index + 1}`}
                  disabled={readOnly}
                  onPress={() => onChange(lines.filter((other) => other !== line))}
                />
              )}
            </View>
            <TransferLineFields
              value={line}
              onChange={(changed) => onChange(lines.map((other) => (other === line ? changed : other)))}
              source={source}
              isNext={line === next}
              productError={errors[`item_${index}_product`]}
              quantityError={errors[`item_${index}_quantity`]}
              readOnly={readOnly}
            />
          </Card>
        ))}
        <Button
          kind="outline"
          icon="add"
          title="Add Product"
          disabled={!source || readOnly}
          onPress={addMultipleItem}
        />
      </View>
    </Field>
  );
}

const styles = StyleSheet.create({
  lines: { gap: 12 },
  card: { padding: 12, paddingTop: 0 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44 },
});
