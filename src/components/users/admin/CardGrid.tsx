import type { ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';
import { Grid } from '@/components/ui/cards/Grid';

/** One, two or three cards in a row, as the window allows. */
export function CardGrid({ children }: { children: ReactNode }) {
  const { width } = useWindowDimensions();
  return (
    <Grid columns={1} wideColumns={width >= 1024 ? 3 : 2}>
      {children}
    </Grid>
  );
}
