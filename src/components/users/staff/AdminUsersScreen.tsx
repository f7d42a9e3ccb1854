import { useEffect } from 'react';
import { mayHere } from '@/domain/session/rights';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useAllUsers } from '@/hooks/users/useAllUsers';
import { showToast } from '@/stores/ui/overlays';
import { LockedPage } from '../LockedPage';
import { UsersScreen } from './UsersScreen';

const TITLE = 'All Users Management';

export function AdminUsersScreen() {
  const isAllowed = mayHere(useSignedIn(), 'viewAllUsers');
  return isAllowed ? <AllUsers /> : <LockedPage title={TITLE} deed="view all users" />;
}

function AllUsers() {
  const { locationsFailure, ...users } = useAllUsers();
  useEffect(() => {
    if (locationsFailure) showToast('Failed to load locations', 'error');
  }, [locationsFailure]);
  return <UsersScreen title={TITLE} subtitle="Manage all users across all locations" users={users} />;
}
