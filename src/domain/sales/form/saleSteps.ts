import type { SaleEntries, SaleFormType } from './saleEntries';

export type SaleFormStep = 'facility' | 'original-sale' | 'customer' | 'products' | 'payment';

export const STEPS: Record<SaleFormType, readonly SaleFormStep[]> = {
  sale: ['facility', 'customer', 'products', 'payment'],
  return: ['facility', 'original-sale', 'customer', 'products', 'payment'],
};

/** What is missing on a step before the user can go on from it. */
export function stepProblem(entries: SaleEntries, step: SaleFormStep): string | undefined {
  if (step === 'facility' && !entries.defaultFacility) return 'Please select a facility';
  if (step === 'original-sale' && !entries.originalSale) return 'Please select the original sale';
  if (step === 'products' && entries.saleItems.length === 0) return 'Please add at least one product';
  return undefined;
}

/** The step so many places further on; the same one where there is none. */
export function stepBeside(formType: SaleFormType, step: SaleFormStep, places: 1 | -1): SaleFormStep {
  const steps = STEPS[formType];
  return steps[steps.indexOf(step) + places] ?? step;
}

/** A tab opens its step once the one before is done. The customer is never a must, so the products always open. */
export function mayOpenStep(entries: SaleEntries, step: SaleFormStep): boolean {
  return step === 'facility' || !stepProblem(entries, stepBeside(entries.formType, step, -1));
}
