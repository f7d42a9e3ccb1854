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
import { readAllPages } from '@/services/core/listPage';

interface UserSource {
  /** Names whose users these are. */
  source: string;
  load: (request: PageRequest<UserFilters>) => Promise<PageAnswer<ListedUser>>;
  /** How many there are, whatever is searched for. */
  loadCount: () => Promise<number>;
  /** What else a refresh asks for. */
  onRefresh?: () => unknown;
}

/** A numbered list of users and their count. The filters narrow each page, whether or not the service knows them. */
export function useUserList({ source, load, loadCount, onRefresh }: UserSource) {
  const count = useLoad(source, loadCount, 'Failed to fetch user count');
  const list = usePagedList<ListedUser, UserFilters>({
    source,
    async load(request) {
      const { data, total } = await load(request);
      return { data: data.filter((user) => matchesFilters(user, request.filters)), total };
    },
    fallback: 'Failed to fetch users',
    filters: ALL_USERS,
    isNumbered: true,
    search: { pause: 300 },
  });
  const reloadUsers = () => Promise.all([list.refresh(), count.reload()]);

  // Both show at once: whatever opens before the list has come would be about the former record.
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

  /** Whatever is searched for or filtered on screen. */
  const readAll = () => readAllPages((paging) => load({ ...paging, source, search: '', filters: ALL_USERS }));

  /** Reads a user anew, whom only the list can tell. Null for one who has gone. */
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

/** What the users screen works with, for one location or for all. Each change throws when it fails. */
export interface UserManagement extends Pick<ReturnType<typeof useUserList>, 'list' | 'userCount' | 'read'> {
  /** The branches that a new user can be put into. */
  subLocations?: SubLocation[];
  /** Returns whether "Active" and "Verified" were saved with the user. */
  create: (values: UserValues) => Promise<boolean>;
  update: (edited: EditedUser, former: ListedUser) => Promise<void>;
  remove: (user: ListedUser) => Promise<void>;
}
