import { Animated, StyleSheet, View } from 'react-native';
import { Button } from '@/components/ui/Button';
import { Icon } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import type { OnboardingStep } from '@/domain/home/onboarding';
import { useTheme } from '@/hooks/ui/useTheme';
import { useEntrance } from '../useEntrance';

interface OnboardingSummaryProps {
  steps: OnboardingStep[];
  onDismiss: () => void;
  onExplore: () => void;
}

/** The end of the guide: everything is set up. */
export function OnboardingSummary({ steps, onDismiss, onExplore }: OnboardingSummaryProps) {
  const { colors } = useTheme();
  const translateY = useEntrance().interpolate({ inputRange: [0, 1], outputRange: [50, 0] });
  return (
    <Animated.View style={[styles.page, { transform: [{ translateY }] }]}>
      <Text style={styles.picture}>🎉</Text>
      <Text preset="h2" role="heading" style={styles.centered}>
        You're all set!
      </Text>
      <Text color="medium" style={styles.centered}>
        {`You've completed all ${steps.length} onboarding steps`}
      </Text>
      <View style={styles.steps}>
        {steps.map(({ id, title, icon }) => (
          <View key={id} style={styles.step}>
            <Icon name={icon} size={20} color={colors.success} />
            <Text>{title}</Text>
          </View>
        ))}
      </View>
      <Button title="Explore Resources" icon="arrow-forward" onPress={onExplore} style={styles.button} />
      <Button kind="link" title="Don't show again" onPress={onDismiss} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 8, paddingHorizontal: 24 },
  picture: { fontSize: 48, textAlign: 'center' },
  centered: { textAlign: 'center' },
  steps: { gap: 12, alignSelf: 'center', marginVertical: 16 },
  step: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  button: { flexDirection: 'row-reverse' },
});
