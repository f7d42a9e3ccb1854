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
        // The same button all along, so that it keeps the keyboard's focus. The list passes over a second press.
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
