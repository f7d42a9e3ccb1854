import { StyleSheet, View } from 'react-native';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { ChoicesFailed } from '@/components/ui/fields/FieldStatus';
import { DialogText } from '@/components/ui/overlay/DialogCard';
import { ConfirmDialog } from '@/components/ui/sheets/ConfirmDialog';
import { Text } from '@/components/ui/Text';
import { fullNameOf } from '@/domain/shared/people';
import type { Supplier } from '@/domain/suppliers/supplier';
import { useOpenDealings } from '@/hooks/suppliers/useOpenDealings';
import { showToast } from '@/stores/ui/overlays';

interface DeleteSupplierModalProps {
  supplier: Supplier;
  /** Deletes the supplier. If it throws, the dialog stays open and shows the error. */
  onConfirm: () => Promise<void>;
  onClose: () => void;
}

export function DeleteSupplierModal({ supplier, onConfirm, onClose }: DeleteSupplierModalProps) {
  const { businessName, phone, email } = supplier;
  const { data: open, failure, reload } = useOpenDealings(supplier.id);
  const facts = [`Contact: ${fullNameOf(supplier)}`, phone && `Phone: ${phone}`, email && `Email: ${email}`];
  return (
    <ConfirmDialog
      title="Delete Supplier"
      subject={supplier.id}
      icon="trash-outline"
      accent="danger"
      confirmText="Delete"
      onConfirm={async () => {
        await onConfirm();
        showToast('Supplier deleted successfully');
        onClose();
      }}
      onClose={onClose}
    >
      <DialogText>{`Are you sure you want to delete "${businessName}"?`}</DialogText>
      <View style={styles.facts}>
        {facts.filter(Boolean).map((fact) => (
          <Text key={fact} preset="bodySmall" color="medium" style={styles.centered}>
            {fact}
          </Text>
        ))}
      </View>
      <InfoBox
        icon="warning-outline"
        color="warning"
        text="This action cannot be undone. All associated data will be removed."
      />
      {open && <InfoBox icon="card-outline" color="danger" text={open} />}
      {failure && <ChoicesFailed text="What is open with this supplier couldn't be read." onRetry={reload} />}
    </ConfirmDialog>
  );
}

const styles = StyleSheet.create({ centered: { textAlign: 'center' }, facts: { gap: 4 } });
