import type { SaleFormType } from '@/domain/sales/form/saleEntries';
import { useSheetRoute } from '@/hooks/ui/useSheetRoute';
import { SalesForm } from './SalesForm';
import { useSaleSubmit } from './useSaleSubmit';

/** The sale form as a screen, for the quick-create button. */
function SaleRoute({ formType }: { formType: SaleFormType }) {
  const handleSubmit = useSaleSubmit(formType);
  const { isOpen, close } = useSheetRoute();

  return <SalesForm visible={isOpen} formType={formType} onClose={close} onSubmit={handleSubmit} />;
}

export function CreateSaleModal() {
  return <SaleRoute formType="sale" />;
}

export function SalesReturnModal() {
  return <SaleRoute formType="return" />;
}
