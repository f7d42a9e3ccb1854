import { type Href, useRouter } from 'expo-router';
import { afterLayerLeft } from '@/stores/ui/overlays';

/** The props for a record's details that are opened outside of their list. */
export interface ViewAllProps {
  showViewAll?: boolean;
  /** Replaces the default, which closes the details and opens the list. */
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
