import type { ComponentProps } from 'react';
import { DetailsSection } from '@/components/ui/details/DetailsSection';
import { DetailsSheet } from '@/components/ui/sheets/DetailsSheet';

interface TransactionSheetProps {
  /** By title. */
  sections: Record<string, ComponentProps<typeof DetailsSection>['rows']>;
  onPrint: () => unknown;
  onExport: () => unknown;
  onClose: () => void;
}

/** The details of one transaction. Only mount it while it is open. */
export function TransactionSheet({ sections, onPrint, onExport, onClose }: TransactionSheetProps) {
  return (
    <DetailsSheet
      title="Transaction Details"
      onClose={onClose}
      actions={[
        { icon: 'close', label: 'Close', onPress: onClose },
        { icon: 'print-outline', label: 'Print', onPress: onPrint },
        { icon: 'download-outline', label: 'Export', onPress: onExport },
      ]}
    >
      {Object.entries(sections).map(([title, rows]) => (
        <DetailsSection key={title} title={title} rows={rows} />
      ))}
    </DetailsSheet>
  );
}
