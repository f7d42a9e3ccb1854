import { useState } from 'react';
import { FacilityFormModal } from '@/components/facilities/form/FacilityFormModal';
import { ChoicesMissing } from '@/components/ui/fields/FieldStatus';
import { ListPick, type ListPickProps } from '@/components/ui/fields/search/ListPick';
import { type Facility, type FacilityInput, facilityTypeText } from '@/domain/facilities/facility';
import { may } from '@/domain/session/rights';
import { useFacilities } from '@/hooks/facilities/useFacilities';
import { useSignedIn } from '@/hooks/session/useSignedIn';

/** Picks one of the facilities of the user's place, which it loads when it appears. A new shop creates its first here. */
export function FacilityChoice(pick: Partial<ListPickProps<Facility>>) {
  const { facilities, facilityList, loading, error, refreshFacilities, createFacility } = useFacilities();
  const { role } = useSignedIn();
  const [isCreating, setIsCreating] = useState(false);
  const isUnknown = facilities.length === 0 && (loading || error !== null || !facilityList.hasFetched);

  async function handleCreateFacility(values: FacilityInput) {
    await createFacility(values);
    refreshFacilities();
  }

  return (
    <>
      {facilities.length === 0 && !isUnknown ? (
        <ChoicesMissing
          text="A facility is needed first: the place where your goods are kept and sold."
          createText="Create Facility"
          onCreate={may(role, 'createFacility') ? () => setIsCreating(true) : undefined}
        />
      ) : (
        <ListPick
          noun="facilities"
          placeholder="Search facility..."
          icon="location-outline"
          items={isUnknown ? undefined : facilities}
          failure={isUnknown ? error : null}
          onRetry={refreshFacilities}
          searchIn={({ name }) => [name]}
          describe={describeFacility}
          {...pick}
        />
      )}
      {isCreating && (
        <FacilityFormModal onSubmit={handleCreateFacility} onClose={() => setIsCreating(false)} />
      )}
    </>
  );
}

function describeFacility({ name, type, address }: Facility) {
  return { title: name, note: [facilityTypeText(type), address].filter(Boolean).join(' • ') };
}
