import { StyleSheet } from 'react-native';
import { Button } from '@/components/ui/Button';
import { FilterPicker } from '@/components/ui/fields/choices/FilterChip';
import { Text } from '@/components/ui/Text';
import { ALL_USERS, isFiltered, ROLE_OPTIONS, type UserFilters } from '@/domain/users/user';
import { useWideWindow } from '@/hooks/ui/useWideWindow';
import type { UserManagement } from '@/hooks/users/useUserList';
import { FilterBar } from '../FilterBar';

const ROLES = [{ value: 'all', label: 'All Roles' } as const, ...ROLE_OPTIONS];

const STATUSES = [
  { value: 'all', label: 'All Statuses' },
  { value: 'active', label: 'Active' },
  { value: 'inactive', label: 'Inactive' },
] as const;

const STATUS_COLORS = { all: 'primary', active: 'success', inactive: 'danger' } as const;

export function UserFilterBar({ list }: Pick<UserManagement, 'list'>) {
  const isWide = useWideWindow();
  const { filters } = list;
  return (
    <FilterBar placeholder="Search users..." {...list.searchField}>
      {isWide && (
        <Text preset="bodySmall" color="medium" style={styles.label}>
          Filters:
        </Text>
      )}
      <FilterPicker<UserFilters['role']>
        title="Select Role"
        icon="people-outline"
        options={ROLES}
        value={filters.role}
        onChange={(role) => list.changeFilters({ role })}
      />
      <FilterPicker
        title="Select Status"
        icon="checkmark-circle-outline"
        color={STATUS_COLORS[filters.status]}
        options={STATUSES}
        value={filters.status}
        onChange={(status) => list.changeFilters({ status })}
      />
      {isFiltered(filters) && (
        <Button
          kind="link"
          title={isWide ? 'Clear All' : 'Clear'}
          onPress={() => list.setFilters(ALL_USERS)}
        />
      )}
    </FilterBar>
  );
}

const styles = StyleSheet.create({
  label: { marginLeft: 8 },
});
