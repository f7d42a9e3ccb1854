import { ListPick, type ListPickProps } from '@/components/ui/fields/search/ListPick';
import { type Facility, facilityTypeText } from '@/domain/facilities/facility';
import { useFacilities } from '@/hooks/facilities/useFacilities';
import { WithFacilities } from './WithFacilities';

/** Selects one of the facilities, which it loads on mount. */
export function FacilityChoice(pick: Partial<ListPickProps<Facility>>) {
  const { facilities, facilityList, refreshFacilities } = useFacilities();
  return (
    <WithFacilities onCreated={pick.onPick} hasOwnStatus>
      <ListPick
        noun="facilities"
        placeholder="Search facility..."
        icon="location-outline"
        items={facilities.length > 0 ? facilities : undefined}
        failure={facilityList.isLoading ? null : facilityList.failure?.message}
        onRetry={refreshFacilities}
        searchIn={({ name }) => [name]}
        describe={describeFacility}
        {...pick}
      />
    </WithFacilities>
  );
}

function describeFacility({ name, type, address }: Facility) {
  return { title: name, note: [facilityTypeText(type), address].filter(Boolean).join(' • ') };
}
