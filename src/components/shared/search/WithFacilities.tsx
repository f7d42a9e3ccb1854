import { type ReactNode, useState } from 'react';
import { FacilityFormModal } from '@/components/facilities/form/FacilityFormModal';
import { ChoicesFailed, ChoicesLoading, ChoicesMissing } from '@/components/ui/fields/FieldStatus';
import type { Facility, FacilityInput } from '@/domain/facilities/facility';
import { may } from '@/domain/session/rights';
import { useFacilities } from '@/hooks/facilities/useFacilities';
import { useSignedIn } from '@/hooks/session/useSignedIn';

const NEEDED = 'A facility is needed first: the place where your goods are kept and sold.';

interface WithFacilitiesProps {
  /** Shown if there are too few. */
  missingText?: string;
  /** The number of facilities that the children need. */
  least?: number;
  /** Called with the new facility, if the response includes its id. */
  onCreated?: (facility: Facility) => void;
  /** The children themselves show that the list is loading or has failed. */
  hasOwnStatus?: boolean;
  children: ReactNode;
}

/**
 * Renders its children if there are enough facilities, which the parent loads. If there are none, users with
 * the right can create the first one here. That form stays open, whatever happens to the list in the
 * meantime.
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
