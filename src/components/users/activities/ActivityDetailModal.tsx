import { StyleSheet, View } from 'react-native';
import { type DetailsRow, DetailsRows } from '@/components/ui/details/DetailsRows';
import { CloseButton } from '@/components/ui/sheets/CloseButton';
import { Sheet } from '@/components/ui/sheets/Sheet';

interface ActivityDetailModalProps {
  /** What the list that opens it tells of an entry. */
  rows: readonly DetailsRow[];
  onClose: () => void;
}

/** One entry of an activity list in full. Mount it only while it is open. */
export function ActivityDetailModal({ rows, onClose }: ActivityDetailModalProps) {
  return (
    <Sheet
      title="Activity Details"
      maxWidth={450}
      onClose={onClose}
      footer={<CloseButton onPress={onClose} />}
    >
      <View style={styles.rows}>
        <DetailsRows rows={rows} />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  // The first row's line falls on that of the sheet's header.
  rows: { marginTop: -17, marginBottom: -12 },
});
