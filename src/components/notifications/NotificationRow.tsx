import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/ui/IconButton';
import { Text } from '@/components/ui/Text';
import type { Notification } from '@/domain/notifications/notification';
import { readableMessage } from '@/domain/notifications/notificationTexts';
import { useAccent } from '@/hooks/ui/useAccent';
import { useTheme } from '@/hooks/ui/useTheme';
import { capitalizeWords } from '@/utils/values/texts';

interface NotificationRowProps {
  notification: Notification;
  icon: string;
  age: string;
  /** In the full list, there is room for the type. */
  isInFeed: boolean;
  onOpen: () => void;
  onDelete?: () => void;
  isDeleting: boolean;
  /** Its record is loading. */
  isOpening: boolean;
}

export function NotificationRow({
  notification,
  icon,
  age,
  isInFeed,
  onOpen,
  onDelete,
  isDeleting,
  isOpening,
}: NotificationRowProps) {
  const { title, type, isRead } = notification;
  const message = readableMessage(notification);
  const { colors } = useTheme();
  const { ground, ink } = useAccent('primary');
  return (
    <View
      style={[styles.row, { borderColor: colors.border, backgroundColor: isRead ? colors.cardBg : ground }]}
    >
      <Pressable role="button" onPress={onOpen} style={styles.content}>
        <View style={styles.picture}>
          {isOpening ? (
            <ActivityIndicator color={colors.primary} />
          ) : (
            <Text aria-hidden allowFontScaling={false} style={styles.icon}>
              {icon}
            </Text>
          )}
        </View>
        <View style={styles.texts}>
          <View style={styles.line}>
            <Text numberOfLines={2} style={[styles.title, !isRead && styles.unread]}>
              {title}
            </Text>
            {!isRead && (
              <View
                role="img"
                accessibilityLabel="Unread"
                style={[styles.dot, { backgroundColor: colors.primary }]}
              />
            )}
          </View>
          <Text preset="bodySmall" numberOfLines={2}>
            {message}
          </Text>
          <View style={styles.line}>
            {/* Grey would be too pale on the colour of unread ones. */}
            <Text preset="caption" color={isRead ? 'medium' : 'text'}>
              {age}
            </Text>
            {isInFeed && (
              <Text preset="caption" style={{ color: ink }}>
                {capitalizeWords(type)}
              </Text>
            )}
          </View>
        </View>
      </Pressable>
      {onDelete && (
        <IconButton
          icon={isInFeed ? 'trash-outline' : 'close'}
          color={isInFeed ? 'danger' : 'medium'}
          size={20}
          label={`Delete notification: ${title}, ${message}`}
          onPress={onDelete}
          isBusy={isDeleting}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // In a grid, it grows to the height of its neighbours.
  row: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderRadius: 12 },
  content: {
    flex: 1,
    alignSelf: 'stretch',
    flexDirection: 'row',
    gap: 12,
    padding: 12,
    borderRadius: 11,
  },
  picture: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
  icon: { fontSize: 24, lineHeight: 32 },
  texts: { flex: 1, gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  title: { flexShrink: 1 },
  unread: { fontWeight: '600' },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
