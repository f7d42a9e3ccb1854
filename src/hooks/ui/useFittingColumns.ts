import { useWindowDimensions } from 'react-native';

/** The number of columns that fit if a larger font size needs more room. */
export function useFittingColumns(columns: number): number {
  const { fontScale } = useWindowDimensions();
  return Math.max(1, Math.round(columns / Math.max(1, fontScale)));
}
