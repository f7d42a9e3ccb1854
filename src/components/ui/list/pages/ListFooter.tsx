import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useTheme } from '@/hooks/ui/useTheme';
import { Button } from '../../Button';
import { Text } from '../../Text';

interface ListFooterProps {
  isLoadingMore: boolean;
  hasMore: boolean;
  onLoadMore: () => void;
  moreText: string;
  loadingText: string;
  endText: string;
}

/** The end of an endless list. */
export function ListFooter(props: ListFooterProps) {
  const { isLoadingMore, hasMore, onLoadMore, moreText, loadingText, endText } = props;
  const { colors } = useTheme();
  return (
    <View style={styles.footer}>
      {isLoadingMore && <ActivityIndicator size="small" color={colors.primary} />}
      {hasMore ? (
        // Always the same button, so that it keeps the keyboard focus. The list ignores a second press.
        <Button kind="link" title={isLoadingMore ? loadingText : moreText} onPress={onLoadMore} />
      ) : (
        <Text preset="bodySmall" color="medium">
          {endText}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minHeight: 56 },
});
