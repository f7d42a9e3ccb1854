import { act, renderHook } from '@testing-library/react-native';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { CHANGED_TEXT } from '@/services/core/lookFirst';
import { DamagePromoService } from '@/services/damages/damagePromo.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { testing, userOf } from '../../../local-service/testing/testing';
import { useDamages } from './useWriteOffs';

const service = testing(API_CONFIG.BASE_URL);

test('damaged goods that a colleague has marked as resupplied are not brought back again', async () => {
  const business = await service.createBusiness({ products: 1, branch: false });
  const { email, password } = userOf(business, 'manager');
  await useAuthStore.getState().login(email, password);
  const { id } = await service.recordDamage({ email });
  const shown = await DamagePromoService.getDamageById(business.tenantId, id);
  if (!shown) throw new Error('The damage is missing');

  const { result } = renderHook(useDamages);
  await act(() => result.current.markResupplied(shown));
  await act(() => expect(result.current.markResupplied(shown)).rejects.toThrow(CHANGED_TEXT));
});
