import { StyleSheet, View } from 'react-native';
import { Button } from '../Button';
import { IconBubble } from '../cards/IconBubble';
import { Text } from '../Text';

interface LockViewProps {
  title?: string;
  text: string;
  /** Adds a "Go Back" button. */
  onBack?: () => void;
}

/** Shown instead of content that the user may not see. */
export function LockView({ title, text, onBack }: LockViewProps) {
  return (
    <View style={styles.fill}>
      <IconBubble icon="lock-closed-outline" color="medium" size={96} />
      {title && (
        <Text preset="h3" role="heading" style={styles.text}>
          {title}
        </Text>
      )}
      <Text color="medium" style={styles.text}>
        {text}
      </Text>
      {onBack && <Button title="Go Back" onPress={onBack} />}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 32 },
  text: { maxWidth: 360, textAlign: 'center' },
});
