import { type ReactNode, useState } from 'react';
import { Button } from '../Button';

interface FoldingRowsProps {
  /** How many show before the others are asked for. */
  limit: number;
  /** What the button says behind their number. */
  more?: string;
  children: readonly ReactNode[];
}

/** Rows of which the first show, and a button brings the others. */
export function FoldingRows({ limit, more = 'More', children }: FoldingRowsProps) {
  const [isExpanded, setIsExpanded] = useState(false);
  return (
    <>
      {isExpanded ? children : children.slice(0, limit)}
      {children.length > limit && (
        <Button
          kind="link"
          icon={isExpanded ? 'chevron-up' : 'chevron-down'}
          title={isExpanded ? 'Show Less' : `Show ${children.length - limit} ${more}`}
          onPress={() => setIsExpanded(!isExpanded)}
        />
      )}
    </>
  );
}
