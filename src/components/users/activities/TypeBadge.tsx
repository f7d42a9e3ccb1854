import { Badge } from '@/components/ui/Badge';
import { type ActivityType, activityTypeLabel } from '@/domain/users/userActivity';
import type { Accent } from '@/theme/accents';

const COLORS = new Map<ActivityType, Accent>([
  ['login', 'success'],
  ['logout', 'danger'],
  ['profile_update', 'primary'],
  ['password_change', 'warning'],
  ['user_created', 'success'],
  ['user_updated', 'primary'],
  ['user_deleted', 'danger'],
]);

export function TypeBadge({ type }: { type: ActivityType }) {
  return type ? <Badge label={activityTypeLabel(type)} color={COLORS.get(type) ?? 'medium'} /> : null;
}
