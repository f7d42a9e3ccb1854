import { type Href, useRouter } from 'expo-router';
import { afterLayerLeft } from '@/stores/core/overlays';

/** What the details of a record take from a host that opens them away from their list. */
export interface ViewAllProps {
  showViewAll?: boolean;
  /** Takes the place of closing the details and opening the list. */
  onViewAll?: () => void;
  onClose: () => void;
}

/** The `viewAll` of a details sheet. */
export function useViewAll({ showViewAll, onViewAll, onClose }: ViewAllProps, label: string, list: Href) {
  const router = useRouter();
  function openList() {
    onClose();
    afterLayerLeft().then(() => router.push(list));
  }
  return Boolean(showViewAll) && { label, onPress: onViewAll ?? openList };
}
