import { ChoicesLoading } from '@/components/ui/fields/FieldStatus';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import type { Supply } from '@/domain/supplies/supply';
import { useNewestOrder } from '@/hooks/supplies/useNewestOrder';
import { CancelFields, insteadOfFields, useCancellation } from './CancelSection';
import { CancelRuledOut } from './CancelTerms';
import { OrderCard } from './OrderCard';

interface CancelSheetProps {
  supply: Supply;
  /** Called after the cancellation, before `onClose`. */
  onSuccess: () => void;
  onClose: () => void;
}

/** The sheet of a row's "Cancel". Its button stays in sight, however much there is to read. */
export function CancelSheet({ onSuccess, onClose, ...props }: CancelSheetProps) {
  const { record: supply, look } = useNewestOrder(props.supply);
  const cancellation = useCancellation(supply, look, () => {
    onSuccess();
    onClose();
  });
  const { check, form, isOpen, isOffered, isReady } = cancellation;

  function content() {
    if (isOffered) return <CancelFields {...cancellation} />;
    if (check.data || !isOpen) return <CancelRuledOut />;
    return <ChoicesLoading text="Checking whether this order can be cancelled..." />;
  }
  return (
    <FormSheet
      isTall
      title="Cancel Supply Order"
      form={form}
      submitText="Confirm Cancellation"
      accent="danger"
      isIncomplete={!isReady}
      // Another "Cancel" would be taken for the cancellation.
      cancelText="Keep Order"
      onClose={onClose}
    >
      <OrderCard record={supply} />
      {insteadOfFields(cancellation) ?? content()}
    </FormSheet>
  );
}
