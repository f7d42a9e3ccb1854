import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { OVER_TABS } from '@/theme/scrollRoom';
import { Text } from '../Text';
import { Grid } from './Grid';
import { HubCard, type HubCardProps } from './HubCard';
import { InfoBox } from './InfoBox';

interface HubProps {
  title: string;
  subtitle: string;
  cards: readonly HubCardProps[];
  /** Shown in a box below the cards. */
  hint: string;
  /** Shown above the cards. */
  children?: ReactNode;
}

/** The content of a screen that only links to others. */
export function Hub({ title, subtitle, cards, hint, children }: HubProps) {
  return (
    <ScrollView style={OVER_TABS} showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
      <View style={styles.head}>
        <Text preset="h2" role="heading">
          {title}
        </Text>
        <Text color="medium">{subtitle}</Text>
      </View>
      {children}
      <Grid columns={1} wideColumns={2}>
        {cards.map((card) => (
          <HubCard key={card.title} {...card} />
        ))}
      </Grid>
      <InfoBox text={hint} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // So that the last card can be scrolled above a floating button.
  content: { gap: 16, padding: 16, paddingBottom: 96 },
  head: { gap: 4 },
});
