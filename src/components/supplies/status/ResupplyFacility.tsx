import { useState } from 'react';
import { Button } from '@/components/ui/Button';
import { Field } from '@/components/ui/fields/Field';
import { Text } from '@/components/ui/Text';
import { type Facility, facilityTypeText } from '@/domain/facilities/facility';
import { layoutStyles } from '@/theme/layoutStyles';
import { FacilitySheet } from './FacilitySheet';

interface ResupplyFacilityProps {
  value: Facility | null;
  onChange: (facility: Facility) => void;
  readOnly: boolean;
}

/** The facility that takes what a supplier sends in place of returned goods. */
export function ResupplyFacility({ value, onChange, readOnly }: ResupplyFacilityProps) {
  const [isChoosing, setIsChoosing] = useState(false);
  const select = (facility: Facility) => {
    onChange(facility);
    setIsChoosing(false);
  };
  return (
    <>
      <Field
        label="Select Facility for Resupply *"
        error={value ? undefined : 'Please select a facility for the resupply'}
      >
        <Button
          kind="outline"
          icon="location-outline"
          title={
            value ? `${value.name} (${facilityTypeText(value.type)})` : 'Select a facility for resupply...'
          }
          disabled={readOnly}
          onPress={() => setIsChoosing(true)}
        />
      </Field>
      <Text preset="caption" color="medium">
        Select the facility where the resupplied items should be sent
      </Text>
      {isChoosing && (
        <FacilitySheet
          title="Select Facility for Resupply"
          panel={(facility) => (
            <Button
              title={`Select ${facility.name}`}
              onPress={() => select(facility)}
              style={layoutStyles.flex1}
            />
          )}
          onClose={() => setIsChoosing(false)}
        />
      )}
    </>
  );
}
