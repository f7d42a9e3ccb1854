import { useWindowDimensions } from 'react-native';

/** How many columns of so many are left when a larger type needs more room. */
export function useFittingColumns(columns: number): number {
  const { fontScale } = useWindowDimensions();
  return Math.max(1, Math.round(columns / Math.max(1, fontScale)));
}
