import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../Button';
import { Text } from '../Text';
import { Sheet } from './Sheet';

interface FormSheetProps {
  title: string;
  /** What `useForm` answers. */
  form: { submit: () => void; isBusy: boolean; problem?: string };
  submitText: string;
  onClose: () => void;
  children: ReactNode;
}

/** A form in a sheet: it can't be closed while it saves, nor by a stray tap, and stays as it is when saving fails. */
export function FormSheet({ title, form, submitText, onClose, children }: FormSheetProps) {
  return (
    <Sheet
      title={title}
      onClose={onClose}
      isBusy={form.isBusy}
      isFirm
      footer={
        <View style={styles.footer}>
          {form.problem && (
            <Text preset="bodySmall" color="danger" style={styles.problem}>
              {form.problem}
            </Text>
          )}
          <Button title={submitText} onPress={form.submit} isBusy={form.isBusy} />
        </View>
      }
    >
      {children}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  footer: { flex: 1, gap: 8 },
  problem: { textAlign: 'center' },
});
