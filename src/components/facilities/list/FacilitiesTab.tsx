import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { CardLine, CardLines } from '@/components/ui/list/CardLine';
import type { Column } from '@/components/ui/list/columns';
import { EmptyList } from '@/components/ui/list/EmptyList';
import { PagedList } from '@/components/ui/list/PagedList';
import { Text } from '@/components/ui/Text';
import { type Facility, type FacilityInput, facilityTypeText } from '@/domain/facilities/facility';
import { may } from '@/domain/session/rights';
import { useFacilities, useFacilityList } from '@/hooks/facilities/useFacilities';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { FacilityFormModal } from '../form/FacilityFormModal';
import { TabTitle } from './TabTitle';

const statusBadge = ({ isActive }: Facility) => (
  <Badge label={isActive ? 'Active' : 'Inactive'} color={isActive ? 'success' : 'danger'} />
);

const COLUMNS: Column<Facility>[] = [
  { title: 'Name', share: 25, look: 'name', cell: ({ name }) => name },
  { title: 'Type', share: 20, cell: ({ type }) => facilityTypeText(type) },
  { title: 'Address', share: 35, cell: ({ address }) => address || '-' },
  { title: 'Status', share: 20, cell: statusBadge },
];

export function FacilitiesTab() {
  const { role } = useSignedIn();
  const list = useFacilityList();
  const { createFacility } = useFacilities({ autoFetch: false });
  const [isCreating, setIsCreating] = useState(false);

  async function handleCreateFacility(values: FacilityInput) {
    await createFacility(values);
    list.refresh();
  }

  const add = may(role, 'createFacility') && { title: 'New Facility', onPress: () => setIsCreating(true) };
  return (
    <>
      <PagedList
        list={list}
        noun="facilities"
        nameOf={({ name }) => name}
        head={<TabTitle title="Facilities List" add={add} />}
        columns={COLUMNS}
        card={(facility) => <FacilityCard facility={facility} />}
        texts={{ end: '' }}
        empty={
          <EmptyList
            icon="business-outline"
            title="No facilities found"
            text="Create your first facility to get started."
          />
        }
      />
      {isCreating && (
        <FacilityFormModal onSubmit={handleCreateFacility} onClose={() => setIsCreating(false)} />
      )}
    </>
  );
}

function FacilityCard({ facility }: { facility: Facility }) {
  return (
    <>
      <View style={styles.top}>
        <Text preset="button" style={styles.name}>
          {facility.name}
        </Text>
        {statusBadge(facility)}
      </View>
      <CardLines>
        <CardLine label="Type" isLong>
          {facilityTypeText(facility.type)}
        </CardLine>
        <CardLine label="Address" isLong>
          {facility.address || '-'}
        </CardLine>
      </CardLines>
    </>
  );
}

const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
});
