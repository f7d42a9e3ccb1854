import { type ReactNode, useState } from 'react';
import { FacilityFormModal } from '@/components/facilities/form/FacilityFormModal';
import { ChoicesFailed, ChoicesLoading, ChoicesMissing } from '@/components/ui/fields/FieldStatus';
import type { Facility, FacilityInput } from '@/domain/facilities/facility';
import { may } from '@/domain/session/rights';
import { useFacilities } from '@/hooks/facilities/useFacilities';
import { useSignedIn } from '@/hooks/session/useSignedIn';

const NEEDED = 'A facility is needed first: the place where your goods are kept and sold.';

interface WithFacilitiesProps {
  /** Said while there are too few. */
  missingText?: string;
  /** How many the children need. */
  least?: number;
  /** Hears of the new facility, unless the service keeps its id to itself. */
  onCreated?: (facility: Facility) => void;
  /** The children tell themselves that the list is on its way, or couldn't be loaded. */
  hasOwnStatus?: boolean;
  children: ReactNode;
}

/**
 * Draws what offers the place's facilities once there are any, which its host loads. Where the list says that there are
 * none, whoever may creates the first here. That form stays until it is closed, whatever becomes of the list meanwhile.
 */
export function WithFacilities(props: WithFacilitiesProps) {
  const { missingText = NEEDED, least = 1, onCreated, hasOwnStatus, children } = props;
  const { facilityList, refreshFacilities, createFacility } = useFacilities({ autoFetch: false });
  const { role } = useSignedIn();
  const [isCreating, setIsCreating] = useState(false);
  const { rows, failure, isLoading, hasFetched } = facilityList;
  const isKnown = hasFetched && !isLoading && !failure;

  async function handleCreateFacility(values: FacilityInput) {
    const facility = await createFacility(values);
    refreshFacilities();
    if (facility.id) onCreated?.(facility);
  }

  function content() {
    if (rows.length >= least || (hasOwnStatus && !isKnown)) return children;
    if (failure && !isLoading) return <ChoicesFailed text={failure.message} onRetry={refreshFacilities} />;
    if (!isKnown) return <ChoicesLoading text="Loading facilities..." />;
    return (
      <ChoicesMissing
        text={missingText}
        createText="Create Facility"
        onCreate={may(role, 'createFacility') ? () => setIsCreating(true) : undefined}
      />
    );
  }

  return (
    <>
      {content()}
      {isCreating && (
        <FacilityFormModal onSubmit={handleCreateFacility} onClose={() => setIsCreating(false)} />
      )}
    </>
  );
}
