import { StyleSheet, View } from 'react-native';
import { Avatar } from '@/components/shared/people/Avatar';
import { Badge } from '@/components/ui/Badge';
import { Card } from '@/components/ui/cards/Card';
import { DetailsSection } from '@/components/ui/details/DetailsSection';
import { Text } from '@/components/ui/Text';
import { isBranchUser, type TenantUser } from '@/domain/session/session';
import { fullNameOf, initialOf } from '@/domain/shared/people';
import { useSignedIn } from '@/hooks/session/useSignedIn';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { formatDate } from '@/utils/values/dates';
import { StatusBadge } from '../StatusBadge';

export function IdentityCard({ user }: { user: TenantUser }) {
  const isBranch = useSignedIn().isBranch || isBranchUser(user);
  return (
    <Card style={styles.identity}>
      <Avatar size={80} letters={initialOf({ ...user, fName: user.fName || user.lName })} />
      <View style={styles.onAvatar}>
        <Badge label={isBranch ? 'Branch User' : 'Main User'} color={isBranch ? 'medium' : 'success'} />
      </View>
      <Text preset="h3" style={styles.centered}>
        {fullNameOf(user)}
      </Text>
      <Text preset="button" color="primary">
        {user.tenantUserRole?.toUpperCase() || 'USER'}
      </Text>
      <Text preset="bodySmall" color="medium">
        {isBranch ? 'Branch Location User' : 'Main Location User'}
      </Text>
    </Card>
  );
}

export function OrganizationCard({ user }: { user: TenantUser }) {
  const { isBranch } = useSignedIn();
  const tenant = useAuthStore((state) => state.tenant);
  return (
    <DetailsSection
      title="Organization Information"
      isWhole
      rows={[
        {
          label: 'Organization Name:',
          value: (isBranch && user.subLocationName) || tenant?.name || 'Organization',
        },
        { label: 'Organization Type:', value: tenant?.tenantType ?? (isBranch ? 'Branch' : 'Main') },
        isBranch && { label: 'Branch ID:', value: user.subLocationId },
        { label: 'Tenant ID:', value: user.tenantId },
      ]}
    />
  );
}

const PERSONAL_ROWS = [
  ['First Name', 'fName'],
  ['Last Name', 'lName'],
  ['Email', 'email'],
  ['Phone', 'phone'],
  ['Country', 'country'],
  ['State/Province', 'state'],
  ['City', 'city'],
  ['Address', 'address'],
] as const;

export function PersonalCard({ user }: { user: TenantUser }) {
  const status = (
    <View style={styles.badges}>
      <StatusBadge isActive={user.isActive} />
      {user.isVerified ? (
        <Badge label="Verified" color="success" />
      ) : (
        <Badge label="Not Verified" color="warning" />
      )}
    </View>
  );
  return (
    <DetailsSection
      title="Personal Information"
      isWhole
      rows={[
        ...PERSONAL_ROWS.map(([label, name]) => ({ label, value: user[name] || 'Not provided' })),
        { label: 'Staff Since', value: formatDate(user.createdAt ?? '') || 'N/A' },
        { label: 'Status', value: status },
      ]}
    />
  );
}

const styles = StyleSheet.create({
  identity: { alignItems: 'center', gap: 4 },
  onAvatar: { marginTop: -16, marginBottom: 4 },
  centered: { textAlign: 'center' },
  badges: { flexDirection: 'row', gap: 8 },
});
