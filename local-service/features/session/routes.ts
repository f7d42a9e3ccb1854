/*
 * Signs users in and out, answers questions about the current session, and changes or resets
 * passwords. Signing in stores a session under a new token, which later requests present as their
 * bearer token and which signing out removes. A forgotten password takes two open calls: one mails
 * a link with a stored token, the other exchanges this token for a new password. Main and branch
 * users have separate paths for this, and each path only accepts accounts of its own kind.
 */
import { bearerToken, maySeeUser } from '../../http/access';
import { found, optionalText, Refusal, requiredText } from '../../http/refusal';
import { type OpenCall, openRoute, route } from '../../http/router';
import { sendMail, userByEmail, type World } from '../../world';
import { actorOf, logSignIn, logSignOut } from '../users/activities';
import { changeOwnPassword, secret } from './passwords';
import type { User } from './records';

const DAY = 24 * 60 * 60 * 1000;
const SESSION_LASTS = 7 * DAY;
const RESET_LINK_LASTS = DAY;

export const authRoutes = [
  openRoute('POST', '/api/tenantUsers/login', (call) => {
    const { world, body } = call;
    const email = optionalText(body, 'email');
    const { password } = body;
    if (!email || !password) throw new Refusal(400, 'Email and password are required');
    const user = userByEmail(world, email);
    // An unknown address and a wrong password get the same answer, so it doesn't tell which of
    // them was wrong.
    if (!user || world.passwords.get(user.id) !== password)
      throw new Refusal(401, 'Invalid email or password');
    // Comes after the password check, so only somebody who knows the password learns that the
    // account is switched off.
    if (!user.isActive) throw new Refusal(403, 'This account is switched off');
    // An open call carries no user, so the one just found is added for the log.
    logSignIn(world, actorOf({ ...call, user }));
    return { success: true, message: 'Login successful', accessToken: startSession(world, user), user };
  }),

  route('GET', '/api/verify-token', ({ user }) => ({
    success: true,
    userId: user.id,
    tenantId: user.tenantId,
    email: user.email,
    isSubLocation: user.type === 'sub',
    subLocationId: user.subLocationId,
  })),

  route('GET', '/api/token-info', ({ world, headers }) => {
    // Sessions expire at a time in milliseconds, but `exp` is in seconds: 90500 becomes 90.
    const session = found(world.sessions.get(bearerToken(headers)), 'Session');
    return { success: true, exp: Math.floor(session.expiresAt / 1000) };
  }),

  route('POST', '/api/auth/logout', (call) => {
    // Ends only the session of this token; the user's other sessions go on.
    call.world.sessions.delete(bearerToken(call.headers));
    logSignOut(call.world, actorOf(call));
  }),

  openRoute('POST', '/api/users/password-reset/:email', (call) => mailResetLink(call, 'main')),
  openRoute('POST', '/api/sub-location/users/password-reset/:email', (call) => mailResetLink(call, 'sub')),
  openRoute('POST', '/api/tenantUsers/password/change', (call) => setForgottenPassword(call, 'main')),
  openRoute('POST', '/api/sub/users/password/change', (call) => setForgottenPassword(call, 'sub')),

  // The user is identified by email address or by id.
  route(
    'POST',
    [
      '/api/tenantUsers/:who/password/change-authenticated',
      '/api/tenants/sub-location/tenantUsers/:who/password/change-authenticated',
    ],
    (call) => {
      const { world, user, params, body } = call;
      // The path may name only the signed-in user, so nobody can change another user's password
      // here.
      if (![user.id, user.email].includes(params.who)) throw new Refusal(403, 'This is not your account');
      if (world.passwords.get(user.id) !== body.currentPassword) {
        throw new Refusal(400, 'The current password is wrong');
      }
      // The new password is passed on as it came, because its type and strength are checked there.
      // The current session survives, the others end.
      changeOwnPassword(world, actorOf(call), body.newPassword);
      return { success: true, message: 'Password changed successfully' };
    },
  ),

  route(
    'GET',
    ['/api/tenantUsers/:userId', '/api/tenants/:tenantId/sub-location/:subLocationId/tenantUsers/:userId'],
    ({ world, user, params }) => {
      const asked = found(world.users.get(params.userId), 'User');
      if (!maySeeUser(user, asked)) throw new Refusal(403, 'This is not your account');
      return asked;
    },
  ),
];

/** Three parts joined by dots, like a JWT; the last one is the secret. */
function startSession(world: World, user: User): string {
  // The session keeps milliseconds, while the token carries seconds, as is usual for the `exp` of
  // a JWT.
  const expiresAt = Date.now() + SESSION_LASTS;
  const part = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');
  // The first two parts can be read by the client. The server looks the session up by the whole
  // token, so changing either part makes it unknown.
  const token = `${part({ typ: 'JWT' })}.${part({ sub: user.id, exp: Math.floor(expiresAt / 1000) })}.${secret()}`;
  world.sessions.set(token, { userId: user.id, expiresAt });
  return token;
}

type UserKind = 'main' | 'sub';

function accountOf(world: World, email: string, kind: UserKind): User {
  const user = userByEmail(world, email);
  // Main users have no `type`, hence the default. An account of the other kind is refused just
  // like an unknown address.
  if (!user || (user.type ?? 'main') !== kind) {
    const where = kind === 'sub' ? 'a branch' : 'the main location';
    throw new Refusal(404, `No account at ${where} has this email address`);
  }
  return user;
}

function mailResetLink({ world, params }: OpenCall<'email'>, kind: UserKind) {
  const user = accountOf(world, params.email, kind);
  const token = secret();
  // Keeps the user's id with the token, so that it can't be used for another account.
  world.passwordResets.set(token, { userId: user.id, expiresAt: Date.now() + RESET_LINK_LASTS });
  // Encodes the values, so an address with a plus sign arrives intact: "+" becomes "%2B".
  const query = new URLSearchParams({ userEmail: user.email, token, type: kind });
  sendMail(world, {
    to: user.email,
    subject: 'Reset your password',
    link: `/(auth)/reset-password?${query}`,
  });
  return { success: true, message: 'Password reset link sent to your email' };
}

function setForgottenPassword(call: OpenCall, kind: UserKind) {
  const { world, body } = call;
  const user = accountOf(world, requiredText(body, 'userEmail', 'Email'), kind);
  const token = requiredText(body, 'resetToken', 'Reset token');
  const reset = world.passwordResets.get(token);
  // For an unknown token the first comparison is already true, so `expiresAt` is never read from
  // undefined. A link counts as expired from the very millisecond of its expiry.
  if (reset?.userId !== user.id || reset.expiresAt <= Date.now()) {
    throw new Refusal(400, 'This reset link is invalid or has expired. Please request a new one.');
  }
  changeOwnPassword(world, actorOf({ ...call, user }), body.newPassword);
  // Deleted only after the change succeeded: a password refused as too weak leaves the link usable
  // for another try, and a successful change uses it up.
  world.passwordResets.delete(token);
  return { success: true, message: 'Password reset successfully' };
}
