import type { Identifier } from '@/domain/identifier';
import type {
  LowQuantityProduct,
  Notification,
  NotificationSettings,
  NotificationTap,
} from '@/domain/notifications/notification';
import type { Place } from '@/services/core/place';
import type { LoadFailure } from '@/utils/failures/loadFailure';

/** The user whose notifications the store has. */
export type NotificationAuthState = Place & { userId: Identifier; role: string };

export interface SettingsState {
  /** Only settings that were loaded, with the user's changes: others could overwrite the saved ones. */
  settings: NotificationSettings | null;
  soundEnabled: boolean;
  /** The sound was switched on or off on this phone, but the service hasn't saved it yet. */
  isSoundUnsaved: boolean;

  /** Uses the phone's stored sound setting until the service responds. */
  restoreSound(): Promise<void>;
  fetchSettings(): Promise<void>;
  /** Returns whether the service has saved them. Rejected changes are reverted. */
  updateSettings(changes: Partial<NotificationSettings>): Promise<boolean>;
  /** Returns false if only this phone has the change, until the settings are loaded again. */
  toggleSound(): Promise<boolean>;
  playNotificationSound(): Promise<void>;
}

export interface NotificationState extends SettingsState {
  notifications: Notification[];
  lowQuantityProducts: LowQuantityProduct[];
  /** Null until it is loaded. */
  lowQuantityCount: number | null;
  /** The service's count plus what only the channel has sent, including what the role can't see. */
  unreadCount: number;
  /** The service's own count, the newest one and that of when the last page arrived. */
  servedCount: number | null;
  countAtPage: number | null;
  authState: NotificationAuthState | null;
  initialized: boolean;
  /** Why the last page couldn't be loaded. The existing ones stay. */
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
  /** The loads never throw: they return the error, if any. */
  fetchNotifications(force?: boolean, page?: number): Promise<LoadFailure | null>;
  refreshNotifications(): Promise<LoadFailure | null>;
  fetchUnreadCount(): Promise<LoadFailure | null>;
  /** Only for a screen that shows them, since there may be many rows. Also updates their number. */
  fetchLowQuantityProducts(): Promise<LoadFailure | null>;
  countLowQuantityProducts(): Promise<LoadFailure | null>;
  handleNewNotification(item: Notification): void;
  /** For changes that the service already knows. */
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
