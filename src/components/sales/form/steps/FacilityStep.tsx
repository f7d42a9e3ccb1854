import { FacilityChoice } from '@/components/shared/search/FacilityChoice';
import { Text } from '@/components/ui/Text';
import { StepTitle } from '../StepTitle';
import type { SaleForm } from '../useSaleForm';

export function FacilityStep({ form: { entries, change } }: { form: SaleForm }) {
  const chosen = entries.defaultFacility;
  return (
    <>
      <StepTitle isFirst title="Select Default Facility" />
      <Text preset="bodySmall" color="medium">
        This will be used as default, but you can change per product
      </Text>
      <FacilityChoice
        chosen={chosen}
        // Otherwise "Continue" would go on with the former one.
        onText={(text) => text && text !== chosen?.name && change({ defaultFacility: null })}
        onPick={(defaultFacility) => change({ defaultFacility })}
        onRemove={() => change({ defaultFacility: null })}
      />
    </>
  );
}
