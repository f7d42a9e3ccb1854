import type { Identifier } from '@/domain/identifier';
import type {
  LowQuantityProduct,
  Notification,
  NotificationSettings,
  NotificationTap,
} from '@/domain/notifications/notification';
import type { Place } from '@/services/core/place';
import type { LoadFailure } from '@/utils/failures/loadFailure';

/** Whose notifications the store holds. */
export type NotificationAuthState = Place & { userId: Identifier; role: string };

export interface SettingsState {
  /** Only ever what was read from the service, with the user's changes: nothing else may be saved there. */
  settings: NotificationSettings | null;
  soundEnabled: boolean;
  /** The sound was switched before the settings could be read. */
  isSoundUnsaved: boolean;

  /** Takes the sound switch from the phone, until the service has answered. */
  restoreSound(): Promise<void>;
  fetchSettings(): Promise<void>;
  /** Returns whether the service has taken them. What it refuses goes back to what it was. */
  updateSettings(changes: Partial<NotificationSettings>): Promise<boolean>;
  toggleSound(): Promise<boolean>;
  playNotificationSound(): Promise<void>;
}

export interface NotificationState extends SettingsState {
  notifications: Notification[];
  lowQuantityProducts: LowQuantityProduct[];
  /** The service's own figure, which includes what the role doesn't see, and what only the channel has told. */
  unreadCount: number;
  authState: NotificationAuthState | null;
  initialized: boolean;
  /** Why the last page didn't come. What was held before stays. */
  failure: LoadFailure | null;
  lowQuantityFailure: LoadFailure | null;
  lastFetchTime: number;
  lastPlayedSoundTime: number;
  hasMore: boolean;
  currentPage: number;
  totalCount: number;
  isRefreshing: boolean;
  pendingNotificationTap: NotificationTap | null;

  setAuthState(authState: NotificationAuthState): void;
  filterByRole(items: Notification[]): Notification[];
  initialize(): Promise<void>;
  /** The loads never fail: they answer why they came to nothing. */
  fetchNotifications(force?: boolean, page?: number): Promise<LoadFailure | null>;
  refreshNotifications(): Promise<LoadFailure | null>;
  fetchUnreadCount(): Promise<LoadFailure | null>;
  /** Asked for by itself, when somebody looks: these are many rows. */
  fetchLowQuantityProducts(): Promise<LoadFailure | null>;
  handleNewNotification(item: Notification): void;
  /** For what the service knows already. */
  noteAsRead(id: Identifier): void;
  markAsRead(): Promise<boolean>;
  markSingleAsRead(id: Identifier): Promise<boolean>;
  deleteNotification(id: Identifier): Promise<boolean>;
  deleteOldNotifications(): Promise<boolean>;
  setPendingNotificationTap(tap: NotificationTap | null): void;

  // No screen uses these yet.
  loadMoreNotifications(): Promise<void>;
  reset(): void;
}
