import type { SaleEntries, SaleFormStep, SaleFormType } from './saleEntries';

export const STEPS: Record<SaleFormType, readonly SaleFormStep[]> = {
  sale: ['facility', 'customer', 'products', 'payment'],
  return: ['facility', 'original-sale', 'customer', 'products', 'payment'],
};

/** What is missing to complete a step. */
export function stepProblem(entries: SaleEntries, step: SaleFormStep): string | undefined {
  if (step === 'facility' && !entries.defaultFacility) return 'Please select a facility';
  if (step === 'original-sale' && !entries.originalSale) return 'Please select the original sale';
  if (step === 'products' && entries.saleItems.length + entries.scans.size === 0)
    return 'Please add at least one product';
  return undefined;
}

/** The next or previous step; the same one at either end. */
export function stepBeside(formType: SaleFormType, step: SaleFormStep, places: 1 | -1): SaleFormStep {
  const steps = STEPS[formType];
  return steps[steps.indexOf(step) + places] ?? step;
}

/** Requires the previous step to be complete. The customer is optional, so products can always be opened. */
export function mayOpenStep(entries: SaleEntries, step: SaleFormStep): boolean {
  return step === 'facility' || !stepProblem(entries, stepBeside(entries.formType, step, -1));
}
