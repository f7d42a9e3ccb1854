import { choicesOf } from '@/components/shared/registers/choices';
import { FiguresCard } from '@/components/shared/registers/FiguresCard';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { ChoiceChips } from '@/components/ui/fields/choices/ChoiceChips';
import { SwitchRow } from '@/components/ui/fields/choices/SwitchRow';
import { DateField } from '@/components/ui/fields/dates/DateField';
import { FieldRow, FormSection } from '@/components/ui/fields/FormSection';
import { NumberField } from '@/components/ui/fields/numbers/NumberField';
import { TextField } from '@/components/ui/fields/TextField';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import {
  ASSET_STATUSES,
  ASSET_TYPES,
  type Asset,
  type AssetInput,
  valueChange,
  valueChangeText,
} from '@/domain/assets/asset';
import { assetFormErrors, assetFormValues, assetInput, currentValueText } from '@/domain/assets/assetForm';
import { linkedAccount } from '@/domain/assets/contributions';
import { lookAtAccounts } from '@/hooks/accounts/lookAtAccounts';
import { useAccountSummary } from '@/hooks/accounts/useAccounts';
import { useAssets } from '@/hooks/assets/useAssets';
import { useForm } from '@/hooks/data/forms/useForm';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { alertFailure } from '@/stores/ui/overlays';
import { ContributionFields } from './ContributionFields';

interface AssetFormModalProps {
  editingAsset?: Asset;
  onSubmit: (asset: AssetInput) => Promise<void>;
  onClose: () => void;
}

/** The form to create or edit an asset. Doesn't move any money. Only mount it while it is open. */
export function AssetFormModal({ editingAsset, onSubmit, onClose }: AssetFormModalProps) {
  const { tenantId } = useSignedIn();
  const { formatCurrency } = useCurrency();
  const accounts = useAccountSummary();
  const { loadAsset } = useAssets();
  const isNew = !editingAsset;
  const form = useForm({
    initial: assetFormValues(editingAsset),
    edits: editingAsset && {
      shown: editingAsset,
      read: () => loadAsset(editingAsset.id),
      valuesOf: assetFormValues,
      sendsFigures: true,
    },
    validate: (values, edited) => assetFormErrors(values, { edited, accounts, formatCurrency }),
    async submit(values) {
      await lookAtAccounts(accounts, [linkedAccount(values, accounts)]);
      await onSubmit({ ...assetInput(values), tenantId });
      onClose();
    },
    onFailure: alertFailure,
  });
  const entered = assetInput(form.values);

  return (
    <FormSheet
      title={isNew ? 'Create New Asset' : 'Edit Asset'}
      submitText="Save"
      form={form}
      onClose={onClose}
    >
      <FormSection title="Basic Information">
        <TextField label="Asset Name *" placeholder="Enter asset name" {...form.field('name')} />
        <TextField
          label="Description"
          placeholder="Describe the asset"
          multiline
          {...form.field('description')}
        />
        <ChoiceChips
          label="Asset Type"
          options={choicesOf<string>(ASSET_TYPES)}
          {...form.field('asset_type')}
        />
        <ChoiceChips label="Status" options={choicesOf<string>(ASSET_STATUSES)} {...form.field('status')} />
        <FieldRow fieldWidth={140}>
          <TextField label="Location" placeholder="Asset location" {...form.field('location')} />
          <TextField label="Serial Number" placeholder="Serial number" {...form.field('serial_number')} />
        </FieldRow>
      </FormSection>
      <FormSection title="Financial Information">
        <FieldRow fieldWidth={140}>
          <NumberField label="Initial Value *" placeholder="0.00" {...form.field('initial_value')} />
          <NumberField
            label="Current Value"
            placeholder="0.00"
            {...form.field('current_value')}
            value={currentValueText(form.values)}
            {...(!isNew && { readOnly: true, hint: 'Use Adjust to modify current value' })}
          />
        </FieldRow>
        <FieldRow fieldWidth={180}>
          <DateField label="Purchase Date" {...form.field('purchase_date')} />
          <NumberField label="Purchase Price" placeholder="0.00" {...form.field('purchase_price')} />
        </FieldRow>
        <SwitchRow label="Asset is depreciable" {...form.field('is_depreciable')} />
        {entered.is_depreciable && (
          <FieldRow fieldWidth={140}>
            <NumberField
              label="Depreciation Rate (%)"
              placeholder="e.g., 10"
              isMeasure
              {...form.field('depreciation_rate')}
            />
            <NumberField label="Salvage Value" placeholder="0.00" {...form.field('salvage_value')} />
          </FieldRow>
        )}
        {entered.initial_value > 0 && entered.current_value > 0 && (
          <FiguresCard
            title="Value Summary"
            rows={[
              { label: 'Initial:', value: formatCurrency(entered.initial_value) },
              { label: 'Current:', value: formatCurrency(entered.current_value) },
              {
                label: 'Change:',
                value: valueChangeText(entered, formatCurrency),
                color: valueChange(entered).isGain ? 'success' : 'danger',
              },
            ]}
          />
        )}
      </FormSection>
      {entered.status === 'sold' ? (
        form.values.is_auto_contribute && <InfoBox text="A sold asset takes no contributions." />
      ) : (
        <SwitchRow label="Enable Auto-Contribution" {...form.field('is_auto_contribute')} />
      )}
      {entered.is_auto_contribute && <ContributionFields form={form} />}
    </FormSheet>
  );
}
