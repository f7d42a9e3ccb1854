import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/ui/Text';
import { useControlColors } from '@/hooks/ui/useControlColors';
import { useNotificationStore } from '@/stores/notifications/useNotificationStore';

/** The number of unread notifications, in the upper right corner of its parent. */
export function UnreadBadge({ most }: { most: number }) {
  const { danger } = useControlColors();
  const count = useNotificationStore((state) => state.unreadCount);
  if (count <= 0) return null;
  return (
    <View
      role="img"
      accessibilityLabel={`${count} unread`}
      pointerEvents="none"
      style={[styles.badge, { backgroundColor: danger }]}
    >
      <Text color="dangerContrast" allowFontScaling={false} style={styles.count}>
        {count > most ? `${most}+` : count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 2,
    right: 2,
    minWidth: 18,
    paddingHorizontal: 4,
    borderRadius: 9,
    alignItems: 'center',
  },
  count: { fontSize: 11, lineHeight: 18, fontWeight: '700' },
});
