import { Card } from '@/components/ui/cards/Card';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { DetailsRows } from '@/components/ui/details/DetailsRows';
import { FormSection } from '@/components/ui/fields/FormSection';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import {
  allocatedUnits,
  deliveredItemsOf,
  deliveryLines,
  deliveryProblem,
  type LineEntries,
  unallocatedUnits,
} from '@/domain/supplies/delivery';
import type { Supply } from '@/domain/supplies/supply';
import { isOpenSupply, isStanding, plainly } from '@/domain/supplies/supplyRules';
import { useForm } from '@/hooks/data/forms/useForm';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { usePurchaseOrder } from '@/hooks/supplies/usePurchaseOrder';
import { sumOf } from '@/utils/values/numbers';
import { counted } from '@/utils/values/texts';
import { DeliveryCard } from './DeliveryCard';

interface DeliverySheetProps {
  title: string;
  supply: Supply;
  /** Throws if the supply has changed since. */
  look: () => Promise<unknown>;
  onRecorded: () => void;
  onClose: () => void;
}

/** The form to record a partial or complete delivery, by facility. The service reports which one it was. */
export function DeliverySheet({ title, supply, look, onRecorded, onClose }: DeliverySheetProps) {
  const { tenantId, subLocationId, userId, userName } = useSignedIn();
  const { recordPartialDelivery } = usePurchaseOrder();
  const form = useForm<{ entries: Record<string, LineEntries> }>({
    initial: { entries: {} },
    basket: `delivery of ${supply.id}`,
    isFilled: ({ entries }) => deliveryLines(supply, entries).some((line) => allocatedUnits(line) > 0),
    validate: ({ entries }) => ({
      entries: deliveryLines(supply, entries).map(deliveryProblem).find(Boolean),
    }),
    async submit({ entries }) {
      await look();
      const delivered = deliveryLines(supply, entries).filter((line) => allocatedUnits(line) > 0);
      const body = { deliveredItems: deliveredItemsOf(delivered), userId, deliveredBy: userName };
      await recordPartialDelivery(tenantId, supply.id, body, subLocationId);
      onRecorded();
    },
  });
  const { entries } = form.values;
  const lines = deliveryLines(supply, entries);
  const total = sumOf(lines, allocatedUnits);
  const isComplete = lines.every((line) => unallocatedUnits(line) <= 0);
  const { status } = plainly(supply);

  return (
    <FormSheet
      title={title}
      form={form}
      submitText={`Record Delivery (${total}\u00a0units)`}
      cancelText="Cancel"
      isIncomplete={!isOpenSupply({ status }) || total === 0}
      onClose={onClose}
    >
      <InfoBox icon="cube-outline" text={`Deliveries so far: ${supply.deliveryHistory?.length ?? 0}`} />
      {isStanding(supply) ? (
        <FormSection
          title="Distribute Products to Facilities"
          hint='For each product, tap "Add Facility" to allocate quantities.'
        >
          {lines.map((line) => (
            <DeliveryCard
              key={line.product.id}
              line={line}
              onChange={(changed) => form.set('entries', { ...entries, [line.product.id]: changed })}
              readOnly={form.isBusy}
            />
          ))}
          {lines.length === 0 && (
            <InfoBox
              icon="checkmark-circle-outline"
              color="success"
              text={'All products have been delivered!\nNo outstanding items to distribute.'}
            />
          )}
          <Card>
            <DetailsRows
              isCompact
              rows={[
                { label: 'Total delivering:', value: counted(total, 'unit') },
                {
                  label: 'Status after:',
                  value: isComplete ? 'Delivered (Complete)' : 'Partial',
                  color: isComplete ? 'success' : 'warning',
                },
              ]}
            />
          </Card>
        </FormSection>
      ) : (
        <InfoBox
          icon="close-circle-outline"
          color="warning"
          text={`This order was ${status}. No more goods are expected.`}
        />
      )}
    </FormSheet>
  );
}
