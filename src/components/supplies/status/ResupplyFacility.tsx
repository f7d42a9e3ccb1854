import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { OpenerField } from '@/components/ui/fields/OpenerField';
import { SheetButton } from '@/components/ui/sheets/SheetFooter';
import { Text } from '@/components/ui/Text';
import { type Facility, facilityTypeText } from '@/domain/facilities/facility';
import { FacilitySheet } from './FacilitySheet';

interface ResupplyFacilityProps {
  value: Facility | null;
  onChange: (facility: Facility) => void;
  readOnly: boolean;
}

/** The facility for the goods that a supplier sends to replace returned ones. */
export function ResupplyFacility({ value, onChange, readOnly }: ResupplyFacilityProps) {
  const [isChoosing, setIsChoosing] = useState(false);
  const select = (facility: Facility) => {
    onChange(facility);
    setIsChoosing(false);
  };
  return (
    <>
      <View style={styles.field}>
        <OpenerField
          label="Select Facility for Resupply *"
          placeholder="Select a facility for resupply..."
          text={value ? `${value.name} (${facilityTypeText(value.type)})` : undefined}
          error={value ? undefined : 'Please select a facility for the resupply'}
          readOnly={readOnly}
          isOpen={isChoosing}
          onOpen={() => setIsChoosing(true)}
        />
        <Text preset="caption" color="medium">
          Select the facility where the resupplied items should be sent
        </Text>
      </View>
      {isChoosing && (
        <FacilitySheet
          title="Select Facility for Resupply"
          panel={(facility) => (
            <SheetButton title={`Select ${facility.name}`} onPress={() => select(facility)} />
          )}
          onClose={() => setIsChoosing(false)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ field: { gap: 4 } });
