/*
 * Creates random secrets, replaces passwords and ends sessions in the world's shared maps. A
 * user's own change is checked for strength, then stored, which also ends the other sessions, and
 * logged last. `replacePassword` doesn't check the strength itself.
 */
import { randomBytes } from 'node:crypto';
import { Refusal } from '../../http/refusal';
import type { World } from '../../world';
import { type Actor, logActivity } from '../users/activities';
import type { User } from './records';

/**
 * 24 bytes give exactly 32 base64url characters, which need no escaping in a URL.
 */
export const secret = () => randomBytes(24).toString('base64url');

export function endSessions(world: World, user: User, sessionToKeep?: string): void {
  // A Map allows entries to be deleted while it is iterated. Without a session to keep, all of the
  // user's sessions end.
  for (const [token, session] of world.sessions) {
    if (session.userId === user.id && token !== sessionToKeep) world.sessions.delete(token);
  }
}

/** A new password ends all other sessions of the user. */
export function replacePassword(world: World, user: User, password: string, sessionToKeep?: string): void {
  world.passwords.set(user.id, password);
  endSessions(world, user, sessionToKeep);
}

/** Passwords that users choose for themselves must be strong. */
export function changeOwnPassword(world: World, actor: Actor, password: unknown): void {
  const strong =
    typeof password === 'string' &&
    password.length >= 8 &&
    [/[A-Z]/, /[a-z]/, /[0-9]/].every((rule) => rule.test(password));
  // The type is tested first, so the length and the patterns are only applied to text.
  if (!strong) {
    throw new Refusal(
      400,
      'The password needs at least 8 characters with an uppercase letter, a lowercase letter and a number',
    );
  }
  replacePassword(world, actor.user, password, actor.session);
  logActivity(world, actor, 'password_change', 'Changed the password');
}
