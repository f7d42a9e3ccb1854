import { useWindowDimensions } from 'react-native';

/** The number of tiles side by side on the home screen. */
export function useColumns(): number {
  const { width } = useWindowDimensions();
  if (width >= 1024) return 4;
  return width >= 768 ? 3 : 2;
}
