import { mayHere } from '@/domain/session/rights';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useLocationUsers } from '@/hooks/users/useLocationUsers';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { LockedPage } from '../LockedPage';
import { UsersScreen } from './UsersScreen';

const TITLE = 'Location Users';

export function LocationUsersScreen() {
  const isAllowed = mayHere(useSignedIn(), 'viewLocationUsers');
  return isAllowed ? <LocationUsers /> : <LockedPage title={TITLE} deed="manage location users" />;
}

function LocationUsers() {
  const locationName = useAuthStore((state) => state.tenant?.name) || 'Main Location';
  const users = useLocationUsers();
  return (
    <UsersScreen
      title={TITLE}
      subtitle={`Manage users for ${locationName}`}
      users={users}
      locationName={locationName}
    />
  );
}
