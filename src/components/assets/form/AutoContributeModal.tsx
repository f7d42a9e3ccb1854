import { useEffect, useEffectEvent } from 'react';
import { FiguresCard } from '@/components/shared/registers/FiguresCard';
import { Badge, type BadgeProps } from '@/components/ui/Badge';
import { InfoBox } from '@/components/ui/cards/InfoBox';
import { DateField } from '@/components/ui/fields/dates/DateField';
import { FormSheet } from '@/components/ui/sheets/FormSheet';
import { Text } from '@/components/ui/Text';
import type { Asset, ContributionDates } from '@/domain/assets/asset';
import { contributionDateErrors, dueContributionText, proposedDates } from '@/domain/assets/contributions';
import { useAssets } from '@/hooks/assets/useAssets';
import { useNewestAsset } from '@/hooks/assets/useNewestAsset';
import { useForm } from '@/hooks/data/forms/useForm';
import { useCurrency } from '@/hooks/session/useCurrency';
import { useToday } from '@/hooks/ui/useToday';
import { showToast } from '@/stores/ui/overlays';
import { formatLongDay, parseTypedDay } from '@/utils/values/dates';
import { capitalize } from '@/utils/values/texts';

interface AutoContributeModalProps {
  asset: Asset;
  onSubmit: (assetId: string, dates: ContributionDates) => Promise<void>;
  onClose: () => void;
}

function longDay(text: string): string {
  const day = parseTypedDay(text);
  if (day) return formatLongDay(day);
  return text ? 'Invalid date' : 'Not set';
}

function statusOf(isOverdue: boolean, isAhead: boolean): BadgeProps {
  if (isOverdue) return { label: 'Overdue', color: 'danger' };
  return isAhead
    ? { label: 'Pending (Future date)', color: 'warning' }
    : { label: 'Up to Date', color: 'success' };
}

/** The form for the dates of the last and next contribution. Only mount it while it is open. */
export function AutoContributeModal({ asset: opened, onSubmit, onClose }: AutoContributeModalProps) {
  const { formatCurrency } = useCurrency();
  const today = useToday();
  const { loadAsset } = useAssets();
  // The service updates the dates automatically, so the list may have old ones.
  const { record: asset } = useNewestAsset(opened, true);
  const datesOf = (of: Asset) => proposedDates(of, new Date(`${today}T00:00`));
  const form = useForm({
    initial: datesOf(asset),
    edits: { shown: asset, read: () => loadAsset(asset.id), valuesOf: datesOf, sendsFigures: true },
    validate: contributionDateErrors,
    submit: (dates) => onSubmit(asset.id, dates),
    onInvalid: () => showToast('Please fix the errors in the form', 'warning'),
    closing: { after: 1500, close: onClose },
  });
  const layIn = useEffectEvent((newest: Asset) => {
    const [listed, dates] = [datesOf(opened), datesOf(newest)];
    for (const name of ['last_contribution_date', 'next_contribution_date'] as const)
      form.renew(name, (day) => (day === listed[name] ? dates[name] : day));
  });
  useEffect(() => layIn(asset), [asset]);

  const { last_contribution_date: last, next_contribution_date: next } = form.values;
  const nextDay = parseTypedDay(next) ?? today;
  const isOverdue = nextDay < today;
  const isAhead = (parseTypedDay(last) ?? today) > today;
  const dueText = dueContributionText(asset, nextDay, today);

  return (
    <FormSheet
      title="Update Contribution Dates"
      submitText="Update Dates"
      cancelText="Cancel"
      form={form}
      onClose={onClose}
    >
      <FiguresCard
        title={asset.name}
        rows={[
          { label: 'Frequency:', value: capitalize(asset.contribution_frequency ?? 'monthly') },
          { label: 'Amount:', value: formatCurrency(asset.contribution_amount) },
          (asset.interest_rate ?? 0) > 0 && {
            label: 'Interest Rate:',
            value: `${asset.interest_rate}% p.a.`,
          },
        ]}
      />
      <DateField label="Last Contribution Date *" {...form.field('last_contribution_date')} />
      {isAhead && (
        <InfoBox icon="warning-outline" color="warning" text="Last contribution date is in the future" />
      )}
      <DateField label="Next Contribution Date *" {...form.field('next_contribution_date')} />
      {dueText !== '' && <InfoBox icon="alert-circle" color="danger" text={dueText} />}
      <FiguresCard
        title="Contribution Schedule Preview"
        rows={[
          { label: 'Last Contribution:', value: longDay(last) },
          { label: 'Next Contribution:', value: longDay(next), color: isOverdue ? 'danger' : 'success' },
          { label: 'Status:', value: <Badge {...statusOf(isOverdue, isAhead)} /> },
        ]}
      />
      <Text preset="caption" color="medium">
        Use format: YYYY-MM-DD (e.g., 2024-01-15)
      </Text>
    </FormSheet>
  );
}
