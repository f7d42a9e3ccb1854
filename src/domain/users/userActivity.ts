import type { Identifier } from '@/domain/identifier';
import { type OrOther, readRecord, readText } from '@/utils/values/records';
import { capitalizeWords } from '@/utils/values/texts';

export const ACTIVITY_TYPES = [
  'login',
  'logout',
  'profile_update',
  'password_change',
  'user_created',
  'user_updated',
  'user_deleted',
] as const;

export type ActivityType = OrOther<(typeof ACTIVITY_TYPES)[number]>;

/** An entry in the service's log of sign-ins and account changes. */
export interface UserActivity {
  id: Identifier;
  userId: Identifier;
  fName: string;
  lName: string;
  email: string;
  activityType: ActivityType;
  activityDescription: string;
  browserType: string;
  ipAddress: string | string[];
  timestamp: string;
  subLocationId?: Identifier;
}

export interface ActivityFilters {
  startDate?: string;
  endDate?: string;
  activityType?: ActivityType;
  searchTerm?: string;
}

export function readUserActivity(value: unknown): UserActivity {
  const entry = readRecord(value);
  return {
    id: entry.id as Identifier,
    userId: entry.userId as Identifier,
    fName: readText(entry.fName),
    lName: readText(entry.lName),
    email: readText(entry.email),
    activityType: readText(entry.activityType),
    activityDescription: readText(entry.activityDescription),
    browserType: readText(entry.browserType),
    ipAddress: Array.isArray(entry.ipAddress) ? entry.ipAddress.map(readText) : readText(entry.ipAddress),
    timestamp: readText(entry.timestamp),
    subLocationId: (entry.subLocationId as Identifier | null) || undefined,
  };
}

/** The user's own IP address first, then those of proxies. */
export const addressesOf = ({ ipAddress }: UserActivity): string[] => [ipAddress].flat();

/** "profile_update" becomes "Profile Update". */
export function activityTypeLabel(type: ActivityType): string {
  return capitalizeWords(type.replaceAll('_', ' '));
}

const CYCLE = ['', 'login', 'logout', 'profile_update', 'password_change'];

/** The next type in the filter's cycle; empty stands for all. */
export function nextActivityType(type: ActivityType): ActivityType {
  return CYCLE[CYCLE.indexOf(type) + 1] ?? '';
}
