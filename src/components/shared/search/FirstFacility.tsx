import { useState } from 'react';
import { FacilityFormModal } from '@/components/facilities/form/FacilityFormModal';
import { ChoicesMissing } from '@/components/ui/fields/FieldStatus';
import type { Facility, FacilityInput } from '@/domain/facilities/facility';
import { may } from '@/domain/session/rights';
import { useFacilities } from '@/hooks/facilities/useFacilities';
import { useSignedIn } from '@/hooks/session/useSignedIn';

const NEEDED = 'A facility is needed first: the place where your goods are kept and sold.';

interface FirstFacilityProps {
  /** For a form that takes more than one. */
  text?: string;
  /** Hears of the new facility, unless the service keeps its id to itself. */
  onCreated?: (facility: Facility) => void;
}

/** Stands where a form needs a facility that the place doesn't have yet: whoever may creates it here. */
export function FirstFacility({ text = NEEDED, onCreated }: FirstFacilityProps) {
  const { refreshFacilities, createFacility } = useFacilities({ autoFetch: false });
  const { role } = useSignedIn();
  const [isCreating, setIsCreating] = useState(false);

  async function handleCreateFacility(values: FacilityInput) {
    const facility = await createFacility(values);
    refreshFacilities();
    if (facility.id) onCreated?.(facility);
  }

  return (
    <>
      <ChoicesMissing
        text={text}
        createText="Create Facility"
        onCreate={may(role, 'createFacility') ? () => setIsCreating(true) : undefined}
      />
      {isCreating && (
        <FacilityFormModal onSubmit={handleCreateFacility} onClose={() => setIsCreating(false)} />
      )}
    </>
  );
}
