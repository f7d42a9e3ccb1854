import { createContext, use, useEffect, useId } from 'react';

/** The layer in which something is drawn; none on a screen. */
export const LayerId = createContext<string | undefined>(undefined);

/** How long a layer of iOS is on its way out, in milliseconds. Another one can't open meanwhile, and would never show. */
export const LEAVING_TIME = 500;

const open: string[] = [];

/** Names a layer, and counts it among the open ones for as long as it is mounted. */
export function useLayerId(): string {
  const id = useId();
  useEffect(() => {
    open.push(id);
    return () => {
      open.splice(open.indexOf(id), 1);
    };
  }, [id]);
  return id;
}

/** Asks whether no other layer lies over the caller. A phone also tells the views behind a layer of the drags in it. */
export function useIsInFront(): () => boolean {
  const id = use(LayerId);
  return () => open.at(-1) === id;
}
