import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { Card } from '@/components/ui/cards/Card';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { EmptyList } from '@/components/ui/list/EmptyList';
import { Text } from '@/components/ui/Text';
import type { TaxConfig, TaxRule } from '@/domain/users/locationInfo';
import { enabledBadge } from './detailCards';

export function TaxRules({ config: { taxes, taxName, isEnabled } }: { config: TaxConfig }) {
  if (taxes.length === 0) {
    return (
      <EmptyList
        icon="alert-circle-outline"
        title="No tax rules configured"
        text="Add tax rules to start collecting taxes"
      />
    );
  }
  return (
    <>
      <DetailsRows
        isCompact
        rows={[
          { label: 'Tax Name:', value: taxName },
          { label: 'Status:', value: <Badge {...enabledBadge(isEnabled)} /> },
        ]}
      />
      <Text preset="button" role="heading">{`Tax Rules (${taxes.length})`}</Text>
      {taxes.map((rule) => (
        <Rule key={rule.id} rule={rule} />
      ))}
    </>
  );
}

function Rule({ rule: { name, rate, type, description, appliesTo, isDefault } }: { rule: TaxRule }) {
  return (
    <Card style={styles.rule}>
      <View style={styles.line}>
        <Text preset="button" style={styles.name}>
          {name}
        </Text>
        <Badge label={`${rate}%`} color="primary" />
      </View>
      {type !== '' && <Text preset="bodySmall" color="medium">{`Type: ${type}`}</Text>}
      {description !== '' && <Text preset="bodySmall">{description}</Text>}
      {appliesTo.length > 0 && (
        <View style={styles.line}>
          <Text preset="bodySmall" color="medium">
            Applies to:
          </Text>
          {appliesTo.map((tag) => (
            <Badge key={tag} label={tag} />
          ))}
        </View>
      )}
      {isDefault && <Badge label="Default" icon="star" color="#f59e0b" />}
    </Card>
  );
}

const styles = StyleSheet.create({
  rule: { gap: 8 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
});
