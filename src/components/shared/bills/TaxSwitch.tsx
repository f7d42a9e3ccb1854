import { View } from 'react-native';
import { SwitchRow } from '@/components/ui/fields/choices/SwitchRow';
import { Text } from '@/components/ui/Text';
import type { Tax } from '@/domain/shared/checkout';

interface TaxSwitchProps {
  tax: Tax;
  value: boolean;
  onChange: (applyTax: boolean) => void;
  readOnly: boolean;
}

/** Removes the tax from one bill. Hidden if the business doesn't charge any. */
export function TaxSwitch({ tax, value, onChange, readOnly }: TaxSwitchProps) {
  if (!tax.isEnabled) return null;
  return (
    <View>
      <SwitchRow
        label={`Apply ${tax.name || 'Tax'} (${tax.percent}%)`}
        value={value}
        readOnly={readOnly}
        onChange={onChange}
      />
      {!value && (
        <Text preset="caption" color="warning">
          Tax disabled for this transaction
        </Text>
      )}
    </View>
  );
}
