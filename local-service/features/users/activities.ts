import { bearerToken } from '../../http/access';
import type { ServiceRequest } from '../../http/router';
import { newId } from '../../ids';
import { placeOf, type World } from '../../world';
import type { User } from '../session/records';
import type { ActivityType, UserActivity } from './records';

/** Who does something, from where and when. */
export interface Actor extends Pick<UserActivity, 'browserType' | 'ipAddress'> {
  user: User;
  at: Date;
  /** The token of the current session. */
  session?: string;
}

/** Adds an entry to the log of the acting user's place. */
export function logActivity(world: World, actor: Actor, type: ActivityType, description: string): void {
  const { user, browserType, ipAddress, at } = actor;
  placeOf(world, user).activities.push({
    id: newId(),
    userId: user.id,
    fName: user.fName,
    lName: user.lName,
    email: user.email,
    activityType: type,
    activityDescription: description,
    browserType,
    ipAddress,
    timestamp: at.toISOString(),
    subLocationId: user.subLocationId,
  });
}

export const logSignIn = (world: World, actor: Actor) => logActivity(world, actor, 'login', 'Logged in');
export const logSignOut = (world: World, actor: Actor) => logActivity(world, actor, 'logout', 'Logged out');

/** User agents also include the names of related browsers, so the order matters. */
const BROWSERS = [
  [/Edg\//, 'Edge'],
  [/Firefox\//, 'Firefox'],
  [/Chrome\//, 'Chrome'],
  [/Safari\//, 'Safari'],
  [/okhttp/, 'Android app'],
  [/CFNetwork/, 'iOS app'],
] as const;

export function actorOf({ user, headers, address }: ServiceRequest & { user: User }): Actor {
  const agent = headers['user-agent'] ?? '';
  return {
    user,
    at: new Date(),
    session: bearerToken(headers),
    browserType: BROWSERS.find(([sign]) => sign.test(agent))?.[1] ?? 'Unknown',
    ipAddress: address,
  };
}
