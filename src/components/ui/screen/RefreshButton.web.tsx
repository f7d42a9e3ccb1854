import { use } from 'react';
import { createPortal } from 'react-dom';
import { IconButton } from '../IconButton';
import { HeaderPlace } from './headerPlace';
import type { RefreshButtonProps } from './RefreshButton';

export const canPull = false;

/**
 * Browsers have no pull-to-refresh. The button of a page or sheet is in its header, so that it takes no room from
 * the rows.
 */
export function RefreshButton({ style, ...button }: RefreshButtonProps) {
  const header = use(HeaderPlace);
  const look = { icon: 'refresh', label: 'Refresh', color: 'primary', ...button } as const;
  if (header === undefined) return <IconButton {...look} size={20} style={style} />;
  // The header is mounted together with the content, and only then has an element.
  return header && createPortal(<IconButton {...look} />, header as unknown as Element);
}
