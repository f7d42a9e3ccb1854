export type ActivityType =
  | 'login'
  | 'logout'
  | 'profile_update'
  | 'password_change'
  | 'user_created'
  | 'user_updated'
  | 'user_deleted';

/** One entry of a place's log. It keeps the name that its user had at the time. */
export interface UserActivity {
  id: string;
  userId: string;
  fName: string;
  lName: string;
  email: string;
  activityType: ActivityType;
  activityDescription: string;
  browserType: string;
  /** A list where the request has passed proxies. */
  ipAddress: string | string[];
  timestamp: string;
  subLocationId?: string;
}
