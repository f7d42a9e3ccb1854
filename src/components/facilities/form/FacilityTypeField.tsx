import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/ui/Button';
import { RecordRow } from '@/components/ui/fields/search/RecordRow';
import { TextField } from '@/components/ui/fields/TextField';
import { Icon } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import { facilityTypeText } from '@/domain/facilities/facility';
import { matchingFacilityTypes } from '@/domain/facilities/facilityForm';
import { useTheme } from '@/hooks/ui/useTheme';

interface FacilityTypeFieldProps {
  value: string;
  onChange: (type: string) => void;
  error?: string;
  readOnly?: boolean;
}

/** Suggests the usual types. Any other text is valid, too. */
export function FacilityTypeField({ value, onChange, error, readOnly }: FacilityTypeFieldProps) {
  const { colors } = useTheme();
  const [isOpen, setIsOpen] = useState(false);
  const matches = matchingFacilityTypes(value);

  function set(type: string, staysOpen = false) {
    onChange(type);
    setIsOpen(staysOpen);
  }

  return (
    <View style={styles.parts}>
      <TextField
        label="Facility Type *"
        placeholder="Search or enter facility type"
        autoCapitalize="none"
        value={value}
        error={error}
        readOnly={readOnly}
        onChange={(text) => set(text, true)}
        onFocus={() => setIsOpen(true)}
        right={<Icon name="chevron-down" size={20} color={colors.medium} />}
      />
      {isOpen && !readOnly && matches.length > 0 && (
        <ScrollView
          nestedScrollEnabled
          keyboardShouldPersistTaps="handled"
          style={[styles.list, { borderColor: colors.border }]}
        >
          {matches.map((type, index) => (
            <RecordRow
              key={type}
              isFirst={index === 0}
              title={facilityTypeText(type)}
              onPress={() => set(type)}
            />
          ))}
          {value !== '' && !matches.includes(value) && (
            <Button
              kind="link"
              icon="add"
              title={`Add "${value}" as new type`}
              onPress={() => set(value.trim())}
            />
          )}
        </ScrollView>
      )}
      {value !== '' && <Text preset="caption" color="primary">{`Selected: ${value}`}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  parts: { gap: 8 },
  list: { maxHeight: 200, borderWidth: 1, borderRadius: 12 },
});
