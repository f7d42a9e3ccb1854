import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/ui/Button';
import { Icon } from '@/components/ui/Icon';
import { writeToSupport } from '@/components/ui/screen/openOutside';
import { Page } from '@/components/ui/screen/Page';
import { Text } from '@/components/ui/Text';
import { useTheme } from '@/hooks/ui/useTheme';
import { useWebPage } from '@/hooks/ui/useWebPage';
import { shareText } from '@/platform/sharing';
import { frontendBaseUrl } from '@/services/core/addresses/webAddresses';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { webHomePath } from '@/stores/session/webHomePath';
import { showToast } from '@/stores/ui/overlays';
import { CategoryFilter } from './CategoryFilter';
import { ReportSection } from './ReportSection';
import { REPORT_CATEGORIES } from './reportCatalogue';

/** Describes the reports in the web front end, with links to them. */
export function WebReportGuideScreen() {
  const [selected, setSelected] = useState('all');
  const sections = REPORT_CATEGORIES.filter(({ id }) => selected === 'all' || selected === id);
  return (
    <Page title="Reports" backTo="/(tabs)/home">
      <ScrollView contentContainerStyle={styles.content}>
        <Hero />
        <WebAdvantages />
        <CategoryFilter selected={selected} onSelect={setSelected} />
        {sections.map((category) => (
          <ReportSection key={category.id} category={category} />
        ))}
        <DeviceAdvice />
        <SupportLink />
      </ScrollView>
    </Page>
  );
}

const reportsPath = () => `${webHomePath(useAuthStore.getState())}/reports`;

function Hero() {
  const { colors } = useTheme();
  const openWebPage = useWebPage();
  const openWebReports = () => openWebPage(reportsPath());
  return (
    <View style={[styles.hero, { backgroundColor: `${colors.primary}15` }]}>
      <View style={[styles.disc, { backgroundColor: `${colors.primary}20` }]}>
        <Icon name="bar-chart-outline" size={40} color={colors.primary} />
      </View>
      <Text preset="h2" role="heading" style={styles.centered}>
        Business Intelligence
      </Text>
      <Text style={styles.centered}>Unlock powerful insights with our web reporting suite</Text>
      <View style={styles.actions}>
        <Button title="Open Reports" icon="desktop-outline" onPress={openWebReports} style={styles.action} />
        <Button
          kind="outline"
          title="Share Link"
          icon="share-outline"
          onPress={shareWebLink}
          style={styles.action}
        />
      </View>
    </View>
  );
}

async function shareWebLink() {
  const session = useAuthStore.getState();
  const business = session.tenant?.name ? ` for ${session.tenant.name}` : '';
  const url = frontendBaseUrl + reportsPath();
  try {
    const outcome = await shareText({
      title: 'Corvane Duroredo Rirez - Reports',
      message: `Access advanced business reports${business} at:\n${url}\n\nBest viewed on desktop for full analytics experience.`,
      url,
    });
    if (outcome === 'copied') showToast('Link copied');
  } catch (failure) {
    console.warn("The link to the reports couldn't be shared", failure);
  }
}

function WebAdvantages() {
  const { colors } = useTheme();
  return (
    <View
      style={[styles.box, { backgroundColor: `${colors.warning}15`, borderColor: `${colors.warning}40` }]}
    >
      <Icon name="bulb-outline" color={colors.warning} />
      <View style={styles.boxText}>
        <Text role="heading" style={styles.boxTitle}>
          Why use the Web Version?
        </Text>
        <CheckedLine text="Full-screen interactive dashboards with real-time updates" />
        <CheckedLine text="Export reports to PDF, Excel, and CSV formats" />
        <CheckedLine text="Multi-branch consolidated reporting" />
        <CheckedLine text="Custom report builder with adjustable date range" />
      </View>
    </View>
  );
}

function DeviceAdvice() {
  const { colors } = useTheme();
  return (
    <View style={[styles.box, { backgroundColor: colors.cardBg, borderColor: colors.border }]}>
      <Icon name="desktop-outline" color={colors.primary} />
      <View style={styles.boxText}>
        <Text role="heading" style={styles.boxTitle}>
          Best Experience on Desktop
        </Text>
        <Text preset="bodySmall" color="medium" style={styles.prose}>
          For the best experience, access reports on a computer with a larger screen. Our web version offers
          interactive charts, data export, and advanced insights not available on mobile.
        </Text>
        <CheckedLine text="Chrome / Edge / Safari / Mozilla" />
        <CheckedLine text="Minimum 1366x768 resolution" />
        <CheckedLine text="Stable internet connection" />
      </View>
    </View>
  );
}

function CheckedLine({ text }: { text: string }) {
  const { colors } = useTheme();
  return (
    <View style={styles.line}>
      <Icon name="checkmark-circle" size={16} color={colors.success} />
      <Text preset="bodySmall" style={styles.lineText}>
        {text}
      </Text>
    </View>
  );
}

function SupportLink() {
  const { colors } = useTheme();
  return (
    <Pressable
      role="link"
      onPress={() => writeToSupport('Report Help Request')}
      style={({ pressed }) => [
        styles.box,
        styles.link,
        { backgroundColor: pressed ? colors.light : colors.cardBg, borderColor: colors.border },
      ]}
    >
      <Icon name="chatbubbles-outline" color={colors.primary} />
      <View style={styles.boxText}>
        <Text style={styles.boxTitle}>Need help with reports?</Text>
        <Text preset="bodySmall" color="medium" style={styles.prose}>
          Our support team is here to help you understand and use advanced reports
        </Text>
      </View>
      <Icon name="chevron-forward" size={20} color={colors.medium} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  content: { padding: 16, paddingBottom: 32, gap: 24 },
  hero: { alignItems: 'center', gap: 8, paddingHorizontal: 12, paddingVertical: 24, borderRadius: 24 },
  disc: { width: 80, height: 80, borderRadius: 40, alignItems: 'center', justifyContent: 'center' },
  centered: { textAlign: 'center' },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, width: '100%', maxWidth: 480, marginTop: 12 },
  action: { flexGrow: 1, flexBasis: 180 },
  box: { flexDirection: 'row', gap: 12, padding: 16, borderWidth: 1, borderRadius: 16 },
  link: { alignItems: 'center' },
  boxText: { flex: 1, gap: 8 },
  boxTitle: { fontWeight: '600' },
  prose: { lineHeight: 20 },
  line: { flexDirection: 'row', gap: 8 },
  lineText: { flex: 1 },
});
