import { type ReactNode, useState } from 'react';
import { Button } from '../Button';

interface FoldingRowsProps {
  /** The number of rows shown initially. */
  limit: number;
  /** The button's text after the number of hidden rows. */
  more?: string;
  children: readonly ReactNode[];
}

/** Shows the first rows, and a button for the others. */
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
