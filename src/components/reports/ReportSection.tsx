import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/ui/Icon';
import { Text } from '@/components/ui/Text';
import { useTheme } from '@/hooks/ui/useTheme';
import { INSIGHT_LEVELS, type Report, type ReportCategory } from './reportCatalogue';

/** The reports of one category, as many cards in a row as fit. */
export function ReportSection({ category }: { category: ReportCategory }) {
  const { title, icon, iconColor, reports } = category;
  return (
    <View style={styles.section}>
      <View style={styles.header}>
        <View style={[styles.disc, { backgroundColor: `${iconColor}20` }]}>
          <Icon name={icon} size={20} color={iconColor} />
        </View>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <Text preset="bodySmall" color="medium">{`${reports.length} reports`}</Text>
      </View>
      <View style={styles.cards}>
        {reports.map((report) => (
          <ReportCard key={report.name} report={report} />
        ))}
      </View>
    </View>
  );
}

function ReportCard({ report }: { report: Report }) {
  const { colors } = useTheme();
  const level = INSIGHT_LEVELS[report.insightLevel];
  return (
    <View style={[styles.card, { backgroundColor: colors.cardBg, borderColor: colors.border }]}>
      <View style={styles.cardHeader}>
        <Text numberOfLines={2} style={styles.name}>
          {report.name}
        </Text>
        <View style={[styles.badge, { backgroundColor: `${level.color}20` }]}>
          <Icon name={level.icon} size={12} color={level.color} />
          <Text preset="caption" style={{ color: level.color }}>
            {level.title}
          </Text>
        </View>
      </View>
      <Text preset="bodySmall" color="medium" numberOfLines={3} style={styles.description}>
        {report.description}
      </Text>
      <View style={styles.arrow}>
        <Icon name="arrow-forward-circle-outline" size={20} color={colors.primary} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  disc: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  title: { flex: 1, fontWeight: '600' },
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 },
  card: {
    flexGrow: 1,
    flexBasis: 280,
    minWidth: 280,
    padding: 16,
    gap: 8,
    borderWidth: 1,
    borderRadius: 16,
  },
  cardHeader: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  name: { flex: 1, fontWeight: '600' },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 12,
  },
  description: { lineHeight: 20 },
  arrow: { marginTop: 'auto', alignSelf: 'flex-end' },
});
