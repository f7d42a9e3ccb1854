import { ListPick, type ListPickProps } from '@/components/ui/fields/search/ListPick';
import { type Facility, facilityTypeText } from '@/domain/facilities/facility';
import { useFacilities } from '@/hooks/facilities/useFacilities';
import { FirstFacility } from './FirstFacility';

/** Picks one of the facilities of the user's place, which it loads when it appears. */
export function FacilityChoice(pick: Partial<ListPickProps<Facility>>) {
  const { facilities, facilityList, loading, error, refreshFacilities } = useFacilities();
  const isUnknown = facilities.length === 0 && (loading || error !== null || !facilityList.hasFetched);

  // A facility that has just been created stays chosen while the list is on its way.
  if (facilities.length === 0 && !isUnknown && !pick.chosen) return <FirstFacility onCreated={pick.onPick} />;
  return (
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
  );
}

function describeFacility({ name, type, address }: Facility) {
  return { title: name, note: [facilityTypeText(type), address].filter(Boolean).join(' • ') };
}
