import type { Identifier } from '@/domain/identifier';
import { may } from '@/domain/session/rights';
import type { ListedUser } from '@/domain/users/user';
import {
  hasStartStatus,
  locationUserBody,
  locationUserChanges,
  type UserValues,
} from '@/domain/users/userForm';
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

  /** For services that don't return a new user's id. */
  async function idOf(email: string) {
    const found = await userService.getUsers(tenantId, subLocationId, 1, 10, email);
    const isTheirs = (user: ListedUser) => user.email.toLowerCase() === email.toLowerCase();
    return found.success ? found.data.items.find(isTheirs)?.id : undefined;
  }

  /** The service may ignore the two switches when it creates a user, but not when it updates one. */
  async function saveStatus(values: UserValues, newId: Identifier | undefined) {
    const id = newId ?? (await idOf(values.email));
    return id !== undefined && (await change(id, locationUserChanges(values))).success;
  }

  return {
    list,
    userCount,
    read,
    async create(values) {
      const body = locationUserBody(values, tenantId);
      const id = await dataOf(userService.createUser(tenantId, body, subLocationId, token));
      const isStatusSaved = hasStartStatus(values) || (await saveStatus(values, id));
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
