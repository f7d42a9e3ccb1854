import type { Identifier } from '@/domain/identifier';
import { may } from '@/domain/session/rights';
import { hasStartStatus, locationUserBody, locationUserChanges } from '@/domain/users/userForm';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { dataOf, needSession } from '@/services/users/result';
import { userService } from '@/services/users/user.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { type UserManagement, useUserList } from './useUserList';

/** The users of the signed-in location. */
export function useLocationUsers(): UserManagement {
  const { tenantId, subLocationId, userId, role } = useSignedIn();
  const token = useAuthStore((state) => state.token);
  const { list, userCount, read, reloadUsers, showEdited, showRemoved } = useUserList({
    source: `${tenantId} ${subLocationId}`,
    async load({ page, limit, search }) {
      const { items, total } = await dataOf(
        userService.getUsers(tenantId, subLocationId, page, limit, search),
      );
      return { data: items, total };
    },
    loadCount: () => dataOf(userService.getUserCount(tenantId, subLocationId)),
  });

  const change = (targetUserId: Identifier, changes: object) =>
    userService.updateUserByAuthorizedUser(token, changes, {
      isMain: !subLocationId,
      tenantId,
      subLocationId,
      targetUserId,
      adminUserId: userId,
      managerUserId: userId,
    });

  return {
    list,
    userCount,
    read,
    async create(values) {
      const body = locationUserBody(values, tenantId);
      const id = await dataOf(userService.createUser(tenantId, body, subLocationId, token));
      // The service may ignore the two switches when it creates a user, but not when it updates one.
      const isStatusSaved =
        hasStartStatus(values) ||
        (id !== undefined && (await change(id, locationUserChanges(values))).success);
      reloadUsers();
      return isStatusSaved;
    },
    async update(user) {
      await dataOf(change(user.id, locationUserChanges(user, user.password)));
      showEdited(user);
    },
    async remove(user) {
      needSession(token);
      if (!may(role, 'deleteUser')) throw new Error("You don't have permission to delete users");
      await dataOf(userService.deleteUser(tenantId, user.id));
      showRemoved(user);
    },
  };
}
