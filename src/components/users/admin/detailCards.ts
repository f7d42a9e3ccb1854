import type { BadgeProps } from '@/components/ui/Badge';
import { type LocationInfo, taxSummary } from '@/domain/users/locationInfo';
import type { Accent } from '@/theme/accents';
import type { IconName } from '@/theme/icons';

export interface DetailCard {
  id: string;
  icon: IconName;
  iconColor?: Accent;
  label: string;
  value: string;
  /** Shown instead of the value. */
  badge?: BadgeProps;
}

const GREEN = { color: '#155724', background: '#d4edda' } as const;
const RED = { color: '#721c24', background: '#f8d7da' } as const;
const GREY = { color: '#383d41', background: '#e2e3e5' } as const;

const STATUS_COLORS = new Map<string, Omit<BadgeProps, 'label'>>([
  ['active', GREEN],
  ['verified', GREEN],
  ['pending', { color: '#856404', background: '#fff3cd' }],
  ['rejected', RED],
]);

export function statusBadge(status: string): BadgeProps {
  return { label: status, isCapitalized: true, ...(STATUS_COLORS.get(status.toLowerCase()) ?? GREY) };
}

export function enabledBadge(isEnabled: boolean): BadgeProps {
  return isEnabled ? { label: 'Enabled', ...GREEN } : { label: 'Disabled', ...RED };
}

function longDate(value: string | number): string {
  if (value === '') return 'N/A';
  // A plain date is parsed as local midnight, so that it stays the same day.
  const moment = new Date(/^\d{4}-\d{2}-\d{2}$/.test(String(value)) ? `${value}T00:00` : value);
  if (Number.isNaN(moment.getTime())) return 'Invalid date';
  return moment.toLocaleDateString('en-US', { month: 'long', day: 'numeric', year: 'numeric' });
}

/** @param userCount undefined while unknown */
export function detailCards(info: LocationInfo, userCount?: number): DetailCard[] {
  const taxStatus = enabledBadge(info.is_tax_enabled);
  return [
    { id: 'email', icon: 'mail-outline', label: 'Email', value: info.email || 'Not provided' },
    { id: 'phone', icon: 'call-outline', label: 'Phone', value: info.phone || 'Not provided' },
    { id: 'address', icon: 'location-outline', label: 'Address', value: info.addressLine || 'Not provided' },
    { id: 'currency', icon: 'cash-outline', label: 'Currency', value: info.currency || 'Not set' },
    { id: 'taxRate', icon: 'calculator-outline', label: 'Tax Rate', value: `${info.taxPercentile}%` },
    {
      id: 'taxName',
      icon: 'document-text-outline',
      label: 'Tax Name',
      value: info.tax_name || 'Not configured',
    },
    { id: 'taxNumber', icon: 'key-outline', label: 'Tax Number', value: info.tax_number || 'Not provided' },
    {
      id: 'taxStatus',
      icon: info.is_tax_enabled ? 'toggle' : 'toggle-outline',
      iconColor: info.is_tax_enabled ? '#10b981' : 'medium',
      label: 'Tax Status',
      value: taxStatus.label,
      badge: taxStatus,
    },
    {
      id: 'taxConfig',
      icon: 'settings-outline',
      label: 'Tax Configuration',
      value: taxSummary(info.taxConfig),
    },
    { id: 'users', icon: 'people-outline', label: 'Users', value: String(userCount ?? 'N/A') },
    { id: 'createdAt', icon: 'calendar-outline', label: 'Created', value: longDate(info.createdAt) },
  ];
}

/** Whether the dialog shows more than the card. */
export function hasMoreToShow({ id, value }: DetailCard): boolean {
  return value.length > 25 || id === 'address' || id === 'taxConfig';
}
