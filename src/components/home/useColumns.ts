import { useWindowDimensions } from 'react-native';

/** How many tiles the home screen lays side by side. */
export function useColumns(): number {
  const { width } = useWindowDimensions();
  if (width >= 1024) return 4;
  return width >= 768 ? 3 : 2;
}
