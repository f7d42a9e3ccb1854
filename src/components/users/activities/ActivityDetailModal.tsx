import { StyleSheet, View } from 'react-native';
import { type DetailsRow, DetailsRows } from '@/components/ui/details/DetailsRows';
import { CloseButton } from '@/components/ui/sheets/CloseButton';
import { Sheet } from '@/components/ui/sheets/Sheet';

interface ActivityDetailModalProps {
  /** The facts from the list that opens it. */
  rows: readonly DetailsRow[];
  onClose: () => void;
}

/** The details of an activity. Only mount it while it is open. */
export function ActivityDetailModal({ rows, onClose }: ActivityDetailModalProps) {
  return (
    <Sheet
      title="Activity Details"
      isCentred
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
  // Aligns the first row's line with that of the sheet's header.
  rows: { marginTop: -17, marginBottom: -12 },
});
