import { Refusal } from '../../http/refusal';
import { openRoute } from '../../http/router';
import { sendMail, type World } from '../../world';
import { secret } from '../session/passwords';
import type { User } from '../session/records';

const PATHS = {
  main: '/api/tenantUsers/verify-user',
  sub: '/api/tenants/sub-location/tenantUsers/verify-user',
};

export function mailVerificationLink(world: World, user: User): void {
  const token = secret();
  world.verifications.set(token, user.id);
  const link = `${PATHS[user.type ?? 'main']}?token=${token}`;
  sendMail(world, { to: user.email, subject: 'Verify your account', link });
}

export const verificationRoutes = [
  openRoute('GET', Object.values(PATHS), ({ world, query }) => {
    const token = query.get('token') ?? '';
    const user = world.users.get(world.verifications.get(token) ?? '');
    if (!user) throw new Refusal(400, 'This verification link is invalid or has been used');
    user.isVerified = true;
    world.verifications.delete(token);
    return { success: true, message: 'User verified successfully' };
  }),
];
