import { sameId } from '@/domain/identifier';
import { convertToUser, isSameUser, type ListedUser, locationText } from '@/domain/users/user';
import { consolidatedUserBody, convertToConsolidatedUser } from '@/domain/users/userForm';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { forChange } from '@/services/core/lookFirst';
import { adminService } from '@/services/users/admin.service';
import { dataOf, needSession } from '@/services/users/result';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { notSent } from '@/utils/failures/failures';
import type { LoadFailure } from '@/utils/failures/loadFailure';
import { useSubLocations } from './useSubLocations';
import { type UserManagement, useUserList } from './useUserList';

const sharedIdText = (user: ListedUser, other: ListedUser) =>
  `${user.fName} wasn't deleted: ${other.fName} ${other.lName} (${locationText(other)}) has the same ID, and might be deleted instead.`;

/** The users of all locations of the business. */
export function useAllUsers(): UserManagement & { locationsFailure: LoadFailure | null } {
  const { tenantId, userId } = useSignedIn();
  const token = useAuthStore((state) => state.token);
  const locations = useSubLocations();
  const { list, userCount, readAll, read, reloadUsers, showEdited, showRemoved } = useUserList({
    source: String(tenantId),
    async load({ page, limit, search, filters: { role, status } }) {
      const { data, pagination } = await adminService.getAllUsers(tenantId, {
        page,
        limit,
        searchTerm: search,
        isActive: status === 'all' ? undefined : status === 'active',
        tenantUserRole: role === 'all' ? undefined : role,
      });
      return { data: data.map(convertToUser), total: pagination.total };
    },
    // The service's own count doesn't include the branches.
    loadCount: async () => (await adminService.getAllUsers(tenantId, { page: 1, limit: 1 })).pagination.total,
    onRefresh: locations.reload,
  });

  return {
    list,
    userCount,
    read,
    subLocations: locations.data,
    locationsFailure: locations.failure,
    async create(values) {
      needSession(token);
      await adminService.createUser(tenantId, userId, consolidatedUserBody(values, tenantId));
      reloadUsers();
      return true;
    },
    async update(user, former) {
      needSession(token);
      await adminService.updateUser(tenantId, user.id, convertToConsolidatedUser(user, former));
      showEdited(user);
    },
    async remove(user) {
      const all = await forChange(readAll);
      // The request only includes the id, so the service might delete the other user.
      const other = all.find((one) => sameId(one.id, user.id) && !isSameUser(one, user));
      if (other) throw notSent(sharedIdText(user, other));
      await dataOf(adminService.deleteUser(user.id, tenantId, token));
      showRemoved(user);
    },
  };
}
