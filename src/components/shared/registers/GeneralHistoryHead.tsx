import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/ui/Button';
import { Text } from '@/components/ui/Text';

interface GeneralHistoryHeadProps {
  title: string;
  backText: string;
  onBack: () => void;
}

/** The header for the history of all records, which replaces their list. */
export function GeneralHistoryHead({ title, backText, onBack }: GeneralHistoryHeadProps) {
  return (
    <View style={styles.head}>
      <Button kind="link" icon="arrow-back" title={backText} onPress={onBack} />
      <Text preset="h3" role="heading">
        {title}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ head: { alignItems: 'flex-start' } });
