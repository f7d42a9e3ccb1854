import { type ReactNode, useState } from 'react';
import { WithFacilities } from '@/components/shared/search/WithFacilities';
import { ChoiceRows } from '@/components/ui/fields/choices/ChoiceRow';
import { SearchField } from '@/components/ui/fields/search/SearchField';
import { Sheet } from '@/components/ui/sheets/Sheet';
import { Text } from '@/components/ui/Text';
import { Told } from '@/components/ui/Told';
import { type Facility, facilityTypeText } from '@/domain/facilities/facility';
import { useFacilities } from '@/hooks/facilities/useFacilities';
import { foundText } from '@/utils/values/texts';

interface FacilitySheetProps {
  title: string;
  /** The ids of those that aren't on offer. */
  without?: readonly string[];
  /** What follows once one is selected. It stays in sight below the list. */
  panel: (facility: Facility) => ReactNode;
  onClose: () => void;
}

/** Where goods are to go: one of the facilities that the status window has loaded. Mount it only while it is open. */
export function FacilitySheet({ title, without = [], panel, onClose }: FacilitySheetProps) {
  const { facilities } = useFacilities({ autoFetch: false });
  const [text, setText] = useState('');
  const [selected, setSelected] = useState<Facility>();
  const wanted = text.trim().toLowerCase();
  const found = facilities.filter(
    ({ id, name, type }) =>
      !without.includes(id) && [name, type].some((word) => word.toLowerCase().includes(wanted)),
  );

  function choices() {
    if (found.length === 0) {
      return (
        <Text color="medium">
          {wanted ? `No facilities found matching "${text}"` : 'No facilities available'}
        </Text>
      );
    }
    return (
      <ChoiceRows
        label="Facility"
        options={found.map(({ id, name, type }) => ({
          key: id,
          title: name,
          note: facilityTypeText(type),
        }))}
        value={selected?.id ?? ''}
        onChange={(chosen) => setSelected(found.find(({ id }) => id === chosen))}
      />
    );
  }

  return (
    <Sheet title={title} onClose={onClose} footer={selected && panel(selected)}>
      <SearchField
        label="Search facilities"
        placeholder="Search facility..."
        value={text}
        onChange={setText}
        onSearch={setText}
      />
      <Told question={wanted} text={foundText('facilities', found.length)} />
      {/* The first delivery of a new shop would end here. */}
      <WithFacilities missingText="No facilities available" onCreated={setSelected}>
        {choices()}
      </WithFacilities>
    </Sheet>
  );
}
