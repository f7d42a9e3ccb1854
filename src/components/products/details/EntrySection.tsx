import { Fragment, type ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { DetailsSection } from '@/components/ui/details/DetailsSection';
import { Entries } from '@/components/ui/details/EntryCard';
import { Text } from '@/components/ui/Text';
import { useTheme } from '@/hooks/ui/useTheme';
import { counted } from '@/utils/values/texts';

interface EntrySectionProps<Entry> {
  title: string;
  /** The name of one entry. */
  noun: string;
  entries: readonly Entry[];
  draw: (entry: Entry) => ReactNode;
  isLoading: boolean;
  loadingText: string;
}

/** A section of the details that is loaded after the record. Hidden without entries. */
export function EntrySection<Entry>(props: EntrySectionProps<Entry>) {
  const { title, noun, entries, draw, isLoading, loadingText } = props;
  const { colors } = useTheme();
  if (isLoading) {
    return (
      <View style={styles.loading}>
        <ActivityIndicator size="small" color={colors.primary} />
        <Text preset="bodySmall" color="medium">
          {loadingText}
        </Text>
      </View>
    );
  }
  if (entries.length === 0) return null;
  return (
    <DetailsSection title={title} note={counted(entries.length, noun)} isWhole>
      <Entries>
        {entries.map((entry, index) => (
          <Fragment key={index}>{draw(entry)}</Fragment>
        ))}
      </Entries>
    </DetailsSection>
  );
}

const styles = StyleSheet.create({
  loading: {
    flexBasis: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 48,
  },
});
