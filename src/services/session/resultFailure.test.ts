import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { MAYBE_DONE_TEXT } from '@/utils/failures/failures';
import { testing, userOf } from '../../../local-service/testing/testing';
import { authService } from './auth.service';
import { resultFailure } from './resultFailure';

const service = testing(API_CONFIG.BASE_URL);

test.each([
  [
    { kind: 'refuse', status: 400, body: { message: 'Reset token timed out' } },
    'Reset token timed out',
    'refused',
  ],
  [{ kind: 'refuse', status: 200, body: { success: false, message: 'Used up' } }, 'Used up', 'refused'],
  [{ kind: 'lost after' }, MAYBE_DONE_TEXT, 'unknown'],
] as const)('a new password that meets %j reads "%s"', async (fault, message, outcome) => {
  const { email } = userOf(await service.createBusiness(), 'manager');
  await service.addFault({ email, method: 'POST', ...fault });
  const result = await authService.resetPassword({
    email,
    newPassword: 'Another123',
    resetToken: 'any',
    userType: 'main',
  });
  expect(resultFailure(result, 'Failed')).toMatchObject({ message, outcome });
});
