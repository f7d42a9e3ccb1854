import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/ui/Badge';
import { IconBubble } from '@/components/ui/cards/IconBubble';
import { IconButton } from '@/components/ui/IconButton';
import { type Action, ActionBar } from '@/components/ui/sheets/ActionBar';
import { Text } from '@/components/ui/Text';
import type { Accent } from '@/theme/accents';
import type { IconName } from '@/theme/icons';

interface RegisterCardProps {
  record: { id: string; name: string; description: string };
  kind: { label: string; icon: IconName; color: Accent };
  /** The menu's items. */
  documents: readonly Action[];
  children: ReactNode;
}

/** The contents of an asset's or a liability's card: title, document menu, and its figures below. */
export function RegisterCard({ record, kind, documents, children }: RegisterCardProps) {
  // Stored by id, since lists reuse their cards for other records while scrolling.
  const [menuOf, setMenuOf] = useState<string | null>(null);
  const isMenuOpen = menuOf === record.id;
  const closing = documents.map((action) => ({
    ...action,
    onPress: () => Promise.resolve(action.onPress()).then(() => setMenuOf(null)),
  }));
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <IconBubble icon={kind.icon} color={kind.color} size={40} />
        <View style={styles.names}>
          <Text preset="button" numberOfLines={2} style={styles.name}>
            {record.name}
          </Text>
          <Badge label={kind.label} color={kind.color} />
        </View>
        <IconButton
          icon="ellipsis-vertical"
          label={`Documents of ${record.name}`}
          onPress={() => setMenuOf(isMenuOpen ? null : record.id)}
        />
      </View>
      {isMenuOpen && <ActionBar actions={closing} />}
      <Text preset="bodySmall" color="medium" numberOfLines={2}>
        {record.description || 'No description'}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  names: { flex: 1, alignItems: 'flex-start', gap: 4 },
  name: { maxWidth: '100%' },
});
