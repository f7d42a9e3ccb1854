import { View } from 'react-native';
import { SwitchRow } from '@/components/ui/fields/choices/SwitchRow';
import { Text } from '@/components/ui/Text';
import type { Tax } from '@/domain/shared/checkout';
import { useAccent } from '@/hooks/ui/useAccent';

interface TaxSwitchProps {
  tax: Tax;
  value: boolean;
  onChange: (applyTax: boolean) => void;
  readOnly: boolean;
}

/** Takes the tax off one bill. A business that charges none has no such switch. */
export function TaxSwitch({ tax, value, onChange, readOnly }: TaxSwitchProps) {
  const warning = useAccent('warning');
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
        <Text preset="caption" style={{ color: warning.ink }}>
          Tax disabled for this transaction
        </Text>
      )}
    </View>
  );
}
