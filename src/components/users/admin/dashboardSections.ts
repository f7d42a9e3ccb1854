import type { Href } from 'expo-router';
import type { HubCardProps } from '@/components/ui/cards/HubCard';
import { mayHere, type Viewer } from '@/domain/session/rights';

/** A card that opens a screen, or a page of the web front end. */
export interface DashboardEntry extends Omit<HubCardProps, 'onPress' | 'children'> {
  badge?: string;
  target: { route: Href } | { webPath: string; failureText: string };
}

interface DashboardSection {
  title: string;
  subtitle: string;
  cards: DashboardEntry[];
}

const webPage = (webPath: string, what: string) => ({
  webPath,
  failureText: `Failed to open ${what}. Please try again.`,
});

const BUSINESS: DashboardEntry = {
  icon: 'business-outline',
  title: 'Business Information',
  description: 'See your business details and tax settings',
  target: { route: '/(screens)/admin/business-info' },
};

const ALL_USERS: DashboardEntry = {
  icon: 'people',
  title: 'All Users',
  description: 'View and manage all users across all locations',
  badge: 'Admin',
  target: { route: '/(screens)/admin/users' },
};

const LOCATION_USERS: DashboardEntry[] = [
  {
    icon: 'people',
    title: 'Location Users',
    description: 'View and manage users in your location',
    badge: 'Location',
    target: { route: '/(screens)/admin/location-users' },
  },
  {
    icon: 'people-circle',
    iconColor: 'medium',
    title: 'Location Users (Web)',
    description: 'Manage users in your location via web interface',
    target: webPage('/users', 'location users'),
  },
];

const CREATE_LOCATION: DashboardEntry = {
  icon: 'add-circle',
  title: 'Create Location',
  description: 'Get started by creating your first sub-location',
  badge: 'Action Required',
  isHighlighted: true,
  target: webPage('/create-location', 'web version'),
};

const MANAGE_LOCATIONS: DashboardEntry = {
  icon: 'business',
  iconColor: 'success',
  title: 'Manage Locations',
  description: 'View and manage all your sub-locations',
  target: webPage('/locations', 'web version'),
};

const CONSOLIDATED_REPORTS: DashboardEntry = {
  icon: 'storefront',
  iconColor: 'warning',
  title: 'Consolidated Reports',
  description: 'Generate reports across multiple locations',
  target: webPage('/reports', 'reports'),
};

const BUSINESS_REPORTS: DashboardEntry = {
  icon: 'stats-chart',
  iconColor: 'medium',
  title: 'Business Reports',
  description: 'View comprehensive reports for your organization',
  target: webPage('/reports', 'reports'),
};

/** The sections of the admin panel for a user. */
export function dashboardSections(viewer: Viewer, lacksBranches: boolean): DashboardSection[] {
  const runsBusiness = mayHere(viewer, 'manageBusiness');
  const sections = [
    { title: 'Business Information', subtitle: 'View and manage your business details', cards: [BUSINESS] },
    {
      title: 'User Management',
      subtitle: 'Manage users across your organization',
      cards: mayHere(viewer, 'viewAllUsers') ? [ALL_USERS] : LOCATION_USERS,
    },
    runsBusiness && {
      title: 'Location Management',
      subtitle: 'Manage locations and sub-locations',
      cards: [lacksBranches ? CREATE_LOCATION : MANAGE_LOCATIONS],
    },
    {
      title: 'Analytics & Reports',
      subtitle: 'View insights and generate reports',
      cards: runsBusiness ? [CONSOLIDATED_REPORTS, BUSINESS_REPORTS] : [BUSINESS_REPORTS],
    },
  ];
  return sections.filter((section) => section !== false);
}
