import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/ui/Text';
import type { TenantUser } from '@/domain/session/session';
import { fullNameOf } from '@/domain/shared/people';

/** A name with the email address below. Fills the remaining width of a row. */
export function Person({ user }: { user: Pick<TenantUser, 'fName' | 'lName' | 'email'> }) {
  return (
    <View style={styles.person}>
      <Text preset="bodySmall" style={styles.name}>
        {fullNameOf(user)}
      </Text>
      <Text preset="caption" color="medium" numberOfLines={2}>
        {user.email}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  person: { flexGrow: 1, flexShrink: 1, minWidth: 0, maxWidth: '100%' },
  name: { fontWeight: '600' },
});
