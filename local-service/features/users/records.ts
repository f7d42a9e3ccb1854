export type ActivityType =
  | 'login'
  | 'logout'
  | 'profile_update'
  | 'password_change'
  | 'user_created'
  | 'user_updated'
  | 'user_deleted';

/** One entry in a place's log, with the user's name at the time. */
export interface UserActivity {
  id: string;
  userId: string;
  fName: string;
  lName: string;
  email: string;
  activityType: ActivityType;
  activityDescription: string;
  browserType: string;
  /** A list if the request came through proxies. */
  ipAddress: string | string[];
  timestamp: string;
  subLocationId?: string;
}
