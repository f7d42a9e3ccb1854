import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/ui/Button';
import { Text } from '@/components/ui/Text';

interface TabTitleProps {
  title: string;
  /** The button that adds a record, if the user has the right. */
  add: { title: string; onPress: () => void } | false;
}

export function TabTitle({ title, add }: TabTitleProps) {
  return (
    <View style={styles.row}>
      <Text preset="button" role="heading" style={styles.title}>
        {title}
      </Text>
      {add && <Button icon="add" {...add} isCompact />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  title: { flex: 1 },
});
