import { Image, StyleSheet, View } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import { Icon } from '@/components/ui/Icon';
import { IconButton } from '@/components/ui/IconButton';
import { Text } from '@/components/ui/Text';
import { fullNameOf } from '@/domain/shared/people';
import { useSession } from '@/hooks/session/useSession';
import { imageAddress, useTenantImage } from '@/hooks/session/useTenantImage';
import { useTheme } from '@/hooks/ui/useTheme';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { useMenuMemory } from './menuMemory';

/** The business or branch, and the signed-in user. */
export function MenuHead({ onClose }: { onClose?: () => void }) {
  const { colors } = useTheme();
  const [user, tenant] = useAuthStore(useShallow((state) => [state.user, state.tenant]));
  const { role, isBranch, subLocationId } = useSession();
  const place = (isBranch && user?.subLocationName) || tenant?.name || 'Business';
  const name = fullNameOf(user) || user?.email?.split('@')[0] || 'User';
  return (
    <View style={[styles.head, { borderBottomColor: colors.border }]}>
      <Logo />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.place}>
          {place}
        </Text>
        <View style={styles.line}>
          <Text preset="bodySmall" numberOfLines={2} style={styles.name}>
            {name}
          </Text>
          <View style={[styles.badge, { backgroundColor: `${colors.primary}20` }]}>
            <Text color="primary" style={styles.badgeText}>
              {role.toUpperCase()}
            </Text>
          </View>
        </View>
        <View style={styles.line}>
          <Icon name={isBranch ? 'location-outline' : 'business-outline'} size={12} color={colors.medium} />
          <Text preset="caption" color="medium">
            {isBranch ? 'Branch User' : 'Main User'}
          </Text>
        </View>
        {subLocationId && (
          <Text preset="caption" color="medium" numberOfLines={1}>
            Branch ID: {subLocationId}
          </Text>
        )}
      </View>
      {onClose && (
        <IconButton icon="close-outline" label="Close menu" onPress={onClose} style={styles.close} />
      )}
    </View>
  );
}

function Logo() {
  const { colors } = useTheme();
  const { isBranch } = useSession();
  const address = useLogoAddress();
  const brokenLogo = useMenuMemory((state) => state.brokenLogo);
  return (
    <View style={[styles.logo, { backgroundColor: `${colors.primary}20` }]}>
      {address && address !== brokenLogo ? (
        <Image
          source={{ uri: address }}
          onError={() => useMenuMemory.setState({ brokenLogo: address })}
          style={styles.image}
        />
      ) : (
        <Icon name={isBranch ? 'business-outline' : 'home-outline'} color={colors.primary} />
      )}
    </View>
  );
}

/** A branch's record doesn't tell whether there is a logo, so loading it is always attempted. */
function useLogoAddress(): string | null {
  const [user, tenant] = useAuthStore(useShallow((state) => [state.user, state.tenant]));
  const { isBranch } = useSession();
  const { tenantImageBaseUrl, subTenantImageBaseUrl } = useTenantImage();
  if (!tenant) return null;
  if (isBranch) return imageAddress(subTenantImageBaseUrl, user?.subLocationName || tenant.name);
  return tenant.companyImage ? imageAddress(tenantImageBaseUrl, tenant.name) : null;
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: 12, padding: 16, borderBottomWidth: 1 },
  logo: {
    width: 48,
    height: 48,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  image: { width: '100%', height: '100%' },
  texts: { flex: 1, gap: 4 },
  place: { fontWeight: '700' },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, rowGap: 4 },
  name: { flexShrink: 1 },
  badge: { borderRadius: 8, paddingHorizontal: 8, paddingVertical: 2 },
  badgeText: { fontSize: 10, fontWeight: '700' },
  // Aligns the cross itself with the logo.
  close: { marginTop: -10, marginRight: -10 },
});
