import {
  ALL_USERS,
  isSameUser,
  type ListedUser,
  matchesFilters,
  type SubLocation,
  type UserFilters,
} from '@/domain/users/user';
import type { EditedUser, UserValues } from '@/domain/users/userForm';
import { type PageAnswer, type PageRequest, usePagedList } from '@/hooks/data/lists/usePagedList';
import { useLoad } from '@/hooks/data/useLoad';
import { keepRows, readAllPages } from '@/services/core/listPage';

interface UserSource {
  /** Identifies whose users these are. */
  source: string;
  load: (request: PageRequest<UserFilters>) => Promise<PageAnswer<ListedUser>>;
  /** The total number, whatever the search. */
  loadCount: () => Promise<number>;
  /** Also called on a refresh. */
  onRefresh?: () => unknown;
}

/** A numbered list of users and their total number. Filters also work if the service doesn't support them. */
export function useUserList({ source, load, loadCount, onRefresh }: UserSource) {
  const count = useLoad(source, loadCount);
  const list = usePagedList<ListedUser, UserFilters>({
    source,
    async load(request) {
      return keepRows(await load(request), (user) => matchesFilters(user, request.filters));
    },
    filters: ALL_USERS,
    isNumbered: true,
    search: { pause: 300 },
  });
  const reloadUsers = () => Promise.all([list.refresh(), count.reload()]);

  // Both update the list immediately: anything opened before the reload would have the old record.
  function showEdited({ password: _, ...edited }: EditedUser) {
    list.changeRows((rows) => rows.map((row) => (isSameUser(row, edited) ? edited : row)));
    list.refresh();
  }
  function showRemoved(removed: ListedUser) {
    list.changeRows((rows) => rows.filter((row) => !isSameUser(row, removed)));
    reloadUsers();
  }

  async function refresh() {
    await Promise.all([reloadUsers(), onRefresh?.()]);
  }

  /** Without the screen's search and filters. */
  const readAll = () => readAllPages((paging) => load({ ...paging, source, search: '', filters: ALL_USERS }));

  /** Loads a user; null if deleted. There is no request for a single one, so the whole list is searched. */
  async function read(user: ListedUser) {
    return (await readAll()).find((one) => isSameUser(one, user)) ?? null;
  }

  return {
    list: { ...list, refresh },
    userCount: count.data,
    readAll,
    read,
    reloadUsers,
    showEdited,
    showRemoved,
  };
}

/** What the users screen needs, for one location or for all. All changes throw if they fail. */
export interface UserManagement extends Pick<ReturnType<typeof useUserList>, 'list' | 'userCount' | 'read'> {
  /** The branches that a new user can be assigned to. */
  subLocations?: SubLocation[];
  /** Returns whether "Active" and "Verified" were saved with the user. */
  create: (values: UserValues) => Promise<boolean>;
  update: (edited: EditedUser, former: ListedUser) => Promise<void>;
  remove: (user: ListedUser) => Promise<void>;
}
