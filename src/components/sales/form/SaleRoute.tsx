import { useEffect, useEffectEvent, useState } from 'react';
import type { SaleFormType } from '@/domain/sales/form/saleEntries';
import { useGoBack } from '@/hooks/ui/useGoBack';
import { SalesForm } from './SalesForm';
import { useSaleSubmit } from './useSaleSubmit';

/** The sale form as a screen of its own, for the quick-create button. */
function SaleRoute({ formType }: { formType: SaleFormType }) {
  const handleSubmit = useSaleSubmit(formType);
  const [isOpen, setIsOpen] = useState(true);
  const leave = useEffectEvent(useGoBack());

  // The sheet goes first: a phone can't close it together with the screen that it lies on.
  useEffect(() => {
    if (!isOpen) leave();
  }, [isOpen]);

  return (
    <SalesForm
      visible={isOpen}
      formType={formType}
      onClose={() => setIsOpen(false)}
      onSubmit={handleSubmit}
    />
  );
}

export function CreateSaleModal() {
  return <SaleRoute formType="sale" />;
}

export function SalesReturnModal() {
  return <SaleRoute formType="return" />;
}
