import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/ui/Button';
import { type DetailsRow, DetailsRows } from '@/components/ui/details/DetailsRows';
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
      footer={<Button title="Close" onPress={onClose} style={styles.close} />}
    >
      <View style={styles.rows}>
        <DetailsRows rows={rows} />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  close: { flex: 1 },
  // The first row's line falls on that of the sheet's header.
  rows: { marginTop: -21, marginBottom: -16 },
});
