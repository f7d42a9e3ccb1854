import { createContext, use, useEffectEvent, useId, useLayoutEffect, useState } from 'react';
import { holdForComing, holdForLeaving } from '@/stores/core/holds';
import { topmostOf, useOverlays } from '@/stores/core/overlays';

interface LayerPlace {
  id?: symbol;
  depth: number;
  /** Of the text that says what the layer asks: its description for assistive technology. */
  messageId?: string;
}

/** The layer in which something is drawn: `useLayer` answers it, and the layer hands it to its content. */
export const LayerContext = createContext<LayerPlace>({ depth: 0 });

interface LayerOptions {
  /** Handles Escape and Back. Without it, they go to the router. */
  close?: () => void;
  /** It shows nothing of its own, and so holds no press back. */
  isBare?: boolean;
  /** It asks something: nothing in it can be pressed before it could be read. */
  isQuestion?: boolean;
  /** It has no window of its own on a phone, but lies in that of what is behind it. */
  isPlain?: boolean;
}

/** Counts a layer among the open ones for as long as it is mounted, and keeps presses away while it comes and goes. */
export function useLayer({ close, isBare, isQuestion, isPlain }: LayerOptions) {
  const { depth } = use(LayerContext);
  const messageId = useId();
  const [layer] = useState(() => ({ id: Symbol('layer'), depth: depth + 1, messageId }));
  const latest = useEffectEvent(() => close?.());
  const isClosable = close !== undefined;

  // Not a moment later than it is drawn, or a press could still reach what is behind.
  useLayoutEffect(() => {
    const opened = { ...layer, isPlain, close: isClosable ? () => latest() : undefined };
    useOverlays.setState(({ layers }) => ({ layers: [...layers, opened] }));
    return () => useOverlays.setState(({ layers }) => ({ layers: layers.filter((one) => one !== opened) }));
  }, [layer, isPlain, isClosable]);

  useLayoutEffect(() => {
    if (isBare) return;
    holdForComing(isQuestion);
    return holdForLeaving;
  }, [isBare, isQuestion]);

  return layer;
}

/**
 * For whatever can lie behind a plain layer: there Android's screen reader would go on reading.
 *
 * @param own of a plain layer itself, which another one may cover
 */
export function useBehindLayers(own?: symbol) {
  const { depth } = use(LayerContext);
  const isBehind = useOverlays(({ layers }) => {
    const top = topmostOf(layers.filter((layer) => layer.isPlain && layer.depth === depth + 1));
    return top !== undefined && top.id !== own;
  });
  return { importantForAccessibility: isBehind ? 'no-hide-descendants' : 'auto' } as const;
}

/** Asks whether no other layer lies over the caller. A phone also tells the views behind a layer of the drags in it. */
export function useIsInFront(): () => boolean {
  const { id } = use(LayerContext);
  return () => topmostOf(useOverlays.getState().layers)?.id === id;
}
