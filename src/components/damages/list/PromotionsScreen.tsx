import { usePromoList, usePromos } from '@/hooks/damages/useWriteOffs';
import { PromoDetailsModal } from '../details/PromoDetailsModal';
import { WriteOffScreen } from './WriteOffScreen';

export function PromotionsScreen() {
  const list = usePromoList();
  const { getPromoById } = usePromos();
  return (
    <WriteOffScreen
      kind="promo"
      list={list}
      getById={getPromoById}
      details={(promo, onClose) => <PromoDetailsModal promo={promo} onClose={onClose} />}
    />
  );
}
