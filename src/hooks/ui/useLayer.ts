import { createContext, use, useEffectEvent, useId, useLayoutEffect, useState } from 'react';
import { blockForComing, blockForLeaving } from '@/stores/ui/blocks';
import { topmostOf, useOverlays } from '@/stores/ui/overlays';

interface LayerPlace {
  id?: symbol;
  depth: number;
  /** The id of the question's text, which describes the dialog to screen readers. */
  messageId?: string;
}

/** The layer around a component. `useLayer` creates the value, and the layer provides it to its content. */
export const LayerContext = createContext<LayerPlace>({ depth: 0 });

interface LayerOptions {
  /** Handles Escape and Back. Without it, the router does. */
  close?: () => void;
  /** It has no content of its own, so presses aren't blocked. */
  isBare?: boolean;
  /** Something is being sent, so nothing in it can be pressed. */
  isBusy?: boolean;
  /** It opens without an animation. */
  isInstant?: boolean;
  /** It asks a question, which has to be read before anything can be pressed. */
  isQuestion?: boolean;
  /** On phones it has no window of its own, but is in the same one as the content behind it. */
  isPlain?: boolean;
}

/** Registers a layer while it is mounted, and blocks presses while it opens and closes. */
export function useLayer({ close, isBare, isBusy, isInstant, isQuestion, isPlain }: LayerOptions) {
  const { depth } = use(LayerContext);
  const messageId = useId();
  const [layer] = useState(() => ({ id: Symbol('layer'), depth: depth + 1, messageId }));
  const latest = useEffectEvent(() => close?.());
  const leave = useEffectEvent(() => blockForLeaving(isBusy && !isQuestion));
  const isClosable = close !== undefined;

  // Before the paint, or a press could still reach what is behind.
  useLayoutEffect(() => {
    const opened = { ...layer, isPlain, close: isClosable ? () => latest() : undefined };
    useOverlays.setState(({ layers }) => ({ layers: [...layers, opened] }));
    return () => useOverlays.setState(({ layers }) => ({ layers: layers.filter((one) => one !== opened) }));
  }, [layer, isPlain, isClosable]);

  useLayoutEffect(() => {
    if (isBare) return;
    blockForComing(isQuestion, isInstant ? 0 : undefined);
    return () => leave();
  }, [isBare, isInstant, isQuestion]);

  return layer;
}

/**
 * Hides what is behind a plain layer from Android's screen reader, which would otherwise read it.
 *
 * @param own the id of a plain layer that uses this itself, since another one may cover it
 */
export function useBehindLayers(own?: symbol) {
  const { depth } = use(LayerContext);
  const isBehind = useOverlays(({ layers }) => {
    const top = topmostOf(layers.filter((layer) => layer.isPlain && layer.depth === depth + 1));
    return top !== undefined && top.id !== own;
  });
  return { importantForAccessibility: isBehind ? 'no-hide-descendants' : 'auto' } as const;
}

/** Returns whether no other layer covers the caller. On phones, views behind a layer get its drags, too. */
export function useIsInFront(): () => boolean {
  const { id } = use(LayerContext);
  return () => topmostOf(useOverlays.getState().layers)?.id === id;
}
