import { type ComponentProps, type ReactNode, useEffect, useRef } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { askBeforeLeaving } from '@/platform/leaving';
import { Button } from '../Button';
import { FormMessages } from '../fields/FormMessages';
import { Text } from '../Text';
import { Sheet } from './Sheet';

interface FormSheetProps extends Pick<ComponentProps<typeof Sheet>, 'isTall'> {
  title: string;
  /** The result of `useForm` or `useMoneyForm`. */
  form: {
    submit: () => void;
    isBusy: boolean;
    problem?: string;
    setbacks: number;
    leave: (close: () => void) => void;
    /** Money is half-booked. */
    isUnderWay?: boolean;
  };
  submitText: string;
  /** The submit button's colour, instead of the palette's primary one. */
  accent?: 'success' | 'danger';
  /** Disables the submit button while something is missing. A text explains what, if it isn't obvious. */
  isIncomplete?: boolean | string;
  /** Adds a second button, which closes the form. */
  cancelText?: string;
  onClose: () => void;
  children: ReactNode;
}

/** A form in a sheet. It can't be closed while saving or by a tap beside it, and stays open on errors. */
export function FormSheet(props: FormSheetProps) {
  const { title, form, submitText, accent, isIncomplete, cancelText, isTall, onClose, children } = props;
  const missing = typeof isIncomplete === 'string' ? isIncomplete : undefined;
  const close = () => form.leave(onClose);
  const scrollRef = useRef<ScrollView>(null);
  useEffect(() => (form.isUnderWay ? askBeforeLeaving() : undefined), [form.isUnderWay]);
  return (
    <Sheet
      title={title}
      onClose={close}
      scrollRef={scrollRef}
      isBusy={form.isBusy}
      isFirm
      isTall={isTall}
      footer={
        <View style={styles.footer}>
          {(missing || form.problem) && (
            <Text preset="bodySmall" color={missing ? 'medium' : 'danger'} style={styles.problem}>
              {missing || form.problem}
            </Text>
          )}
          <View style={styles.buttons}>
            {cancelText && (
              <Button
                kind="outline"
                title={cancelText}
                onPress={close}
                disabled={form.isBusy}
                style={styles.cancel}
              />
            )}
            <Button
              title={submitText}
              accent={accent}
              onPress={form.submit}
              isBusy={form.isBusy}
              disabled={Boolean(isIncomplete)}
              style={styles.submit}
            />
          </View>
        </View>
      }
    >
      <FormMessages setbacks={form.setbacks} scrollRef={scrollRef} style={styles.fields}>
        {children}
      </FormMessages>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  fields: { gap: 16 },
  footer: { flex: 1, gap: 8 },
  buttons: { flexDirection: 'row', gap: 12 },
  cancel: { paddingHorizontal: 16 },
  submit: { flex: 1, paddingHorizontal: 8 },
  problem: { textAlign: 'center' },
});
