import { type Href, useRouter } from 'expo-router';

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
    // The sheet has to be gone before another screen comes.
    requestAnimationFrame(() => router.push(list));
  }
  return Boolean(showViewAll) && { label, onPress: onViewAll ?? openList };
}
