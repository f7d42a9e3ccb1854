/** The texts that differ between sales and returns. */
export const FORM_TEXTS = {
  sale: {
    title: 'New Sale',
    complete: 'Complete Sale',
    done: 'Sale completed successfully!',
    doneWithReceipt: 'Sale completed! Opening receipt...',
    created: 'Sale created successfully!',
  },
  return: {
    title: 'New Return',
    complete: 'Complete Return',
    done: 'Return completed successfully!',
    doneWithReceipt: 'Return completed! Opening receipt...',
    created: 'Return created successfully!',
  },
} as const;
