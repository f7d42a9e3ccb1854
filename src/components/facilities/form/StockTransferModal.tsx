import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { WithFacilities } from '@/components/shared/search/WithFacilities';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { SegmentedSwitch } from '@/components/ui/fields/choices/SegmentedSwitch';
import { TextField } from '@/components/ui/fields/TextField';
import { Icon } from '@/components/ui/Icon';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import type { TransferPayload } from '@/domain/facilities/stockTransfer';
import {
  EMPTY_TRANSFER_FORM,
  overStockWarning,
  type TransferFormValues,
  toTransferPayload,
  validateTransferForm,
} from '@/domain/facilities/transferForm';
import { useJoinReload } from '@/hooks/data/forms/reloadWhatIsShown';
import { useForm } from '@/hooks/data/forms/useForm';
import { lookAtTransfer } from '@/hooks/facilities/lookAtTransfer';
import { useFacilityList } from '@/hooks/facilities/useFacilities';
import { useSourceStock } from '@/hooks/facilities/useSourceStock';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useTheme } from '@/hooks/ui/useTheme';
import { showToast } from '@/stores/ui/overlays';
import { counted } from '@/utils/values/texts';
import { FacilityChooser } from './FacilityChooser';
import { type Source, TransferLineFields } from './TransferLineFields';
import { TransferLines } from './TransferLines';

interface StockTransferModalProps {
  /** Creates the transfers. The form shows errors and stays open. */
  onSubmit: (payload: TransferPayload) => Promise<unknown>;
  onClose: () => void;
}

const MODES = [
  { value: 'single', title: 'Single Product' },
  { value: 'multiple', title: 'Multiple Products' },
] as const;

/** The form to transfer one or several products between two facilities. Only mount it while it is open. */
export function StockTransferModal({ onSubmit, onClose }: StockTransferModalProps) {
  const { userName } = useSignedIn();
  const { colors } = useTheme();
  const facilities = useFacilityList();
  const stock = useSourceStock();
  const validate = (values: TransferFormValues) =>
    validateTransferForm(values, stock.stockAt(values.fromFacilityId));
  const form = useForm<TransferFormValues>({
    initial: EMPTY_TRANSFER_FORM,
    basket: 'new transfer',
    isFilled: ({ single, lines }) => [single, ...lines].some(({ product }) => product),
    validate,
    submit: async (values) => {
      await lookAtTransfer(values, (renewed) => {
        form.renew('single', renewed);
        form.renew('lines', (held) => held.map(renewed));
      });
      await onSubmit(toTransferPayload(values, userName));
      showToast('Transfer created successfully');
      onClose();
    },
  });
  const { values } = form;
  const { mode, fromFacilityId, single, lines } = values;
  const errors = form.setbacks > 0 ? validate(values) : {};
  const stockOf = stock.stockAt(fromFacilityId);
  const source: Source | null = fromFacilityId
    ? {
        id: fromFacilityId,
        search: (...asked) => stock.searchTransferProducts(fromFacilityId, ...asked),
        stockOf,
        warningOf: (line) => overStockWarning(line, values, stockOf),
      }
    : null;

  function lookUpStock(facilityId: string) {
    const products = [single, ...lines].flatMap(({ product }) => product ?? []);
    return facilityId && stock.lookUp(facilityId, products);
  }
  useJoinReload(() => lookUpStock(fromFacilityId));
  // Restored values have old stock figures, and a quantity that was rejected may be available by now.
  const lookAgain = useEffectEvent(() => lookUpStock(fromFacilityId));
  // biome-ignore lint/correctness/useExhaustiveDependencies: reloads after each failed submission.
  useEffect(() => {
    lookAgain();
  }, [form.setbacks]);

  function changeSource(facilityId: string) {
    form.set('fromFacilityId', facilityId);
    lookUpStock(facilityId);
  }

  const count = counted(lines.length, 'Transfer');
  return (
    <FormSheet
      isTall
      title="Create Stock Transfer"
      form={form}
      cancelText="Cancel"
      submitText={mode === 'single' ? 'Create Transfer' : `Create ${count}`}
      onClose={onClose}
    >
      <SegmentedSwitch label="Mode" options={MODES} {...form.field('mode')} />
      <WithFacilities
        least={2}
        missingText="A transfer needs two facilities: one that gives the goods, and one that gets them. Branches keep their own stock and aren't listed here."
      >
        <View style={styles.route}>
          <FacilityChooser
            label="From Facility (Source) *"
            facilities={facilities.rows}
            {...form.field('fromFacilityId')}
            onChange={changeSource}
          />
          <View style={styles.arrow}>
            <Icon name="arrow-down" size={20} color={colors.medium} />
          </View>
          <FacilityChooser
            label="To Facility (Destination) *"
            facilities={facilities.rows}
            {...form.field('toFacilityId')}
          />
        </View>
      </WithFacilities>
      {!source && facilities.rows.length > 1 && (
        <InfoBox text="Please select source facility first" icon="alert-circle-outline" color="warning" />
      )}
      {mode === 'single' ? (
        <TransferLineFields
          {...form.field('single')}
          isSingle
          isNext={!single.product}
          source={source}
          productError={errors.productId}
          quantityError={errors.quantity}
        />
      ) : (
        <TransferLines {...form.field('lines')} source={source} errors={errors} />
      )}
      {(mode === 'multiple' || single.product) && (
        <TextField
          label="Notes (Optional)"
          placeholder={
            mode === 'single' ? 'Add any notes about this transfer' : 'Add notes for all transfers'
          }
          multiline
          {...form.field(mode === 'single' ? 'notes' : 'sharedNotes')}
        />
      )}
    </FormSheet>
  );
}

const styles = StyleSheet.create({
  route: { gap: 4 },
  arrow: { alignItems: 'center' },
});
