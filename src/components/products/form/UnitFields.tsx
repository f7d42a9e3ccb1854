import { SegmentedSwitch } from '@/components/ui/fields/choices/SegmentedSwitch';
import { SwitchRow } from '@/components/ui/fields/choices/SwitchRow';
import { Field } from '@/components/ui/fields/Field';
import { FormSection } from '@/components/ui/fields/FormSection';
import { NumberField } from '@/components/ui/fields/numbers/NumberField';
import { PickerField } from '@/components/ui/fields/PickerField';
import type { ProductFormData } from '@/domain/products/productForm';
import type { Form } from '@/hooks/data/forms/useForm';
import type { UnitOption } from '@/utils/units/unitPickers';
import { UnitConverter } from '@/utils/units/units';

const UNIT_TYPES = [
  { value: 'simple', title: 'Simple' },
  { value: 'packaged', title: 'Packaged' },
] as const;

const choices = (units: readonly UnitOption[]) =>
  units.map(({ value, label, plural }) => ({ value, label, note: plural }));
const BASE_UNITS = choices(UnitConverter.getAvailableBaseUnits());
const PACKAGING_UNITS = choices(UnitConverter.getAvailablePackagingUnits());

/** The unit in which the product is counted, and its packaging. */
export function UnitFields({ form }: { form: Form<ProductFormData> }) {
  const { unitType, baseUnit, packagingUnit } = form.values;
  const isPackaged = unitType === 'packaged';
  const [piece, pieces] = [1, 2].map((count) => UnitConverter.getBaseUnitName(count, baseUnit));
  const [carton, cartons] = [1, 2].map((count) => UnitConverter.getPackagingUnitName(count, packagingUnit));

  const chooseType = (type: ProductFormData['unitType']) => {
    form.set('unitType', type);
    if (type === 'simple') form.set('unitsPerPackaging', '');
  };

  return (
    <FormSection title="Unit Configuration">
      <Field
        label="Product Type"
        hint={
          isPackaged
            ? 'Products sold in bulk packaging (e.g., cartons, boxes, crates)'
            : 'Products sold individually (e.g., pieces, bottles, cans)'
        }
      >
        <SegmentedSwitch label="Product Type" options={UNIT_TYPES} value={unitType} onChange={chooseType} />
      </Field>
      <PickerField
        label="Base Unit"
        labelNote="(Smallest sellable unit)"
        title="Select Base Unit"
        options={BASE_UNITS}
        text={`${piece} (${pieces})`}
        hint="Examples: For bottled water, base unit is 'bottle'"
        {...form.field('baseUnit')}
      />
      {isPackaged && (
        <>
          <PickerField
            label="Packaging Unit"
            labelNote="(Bulk container)"
            title="Select Packaging Unit"
            options={PACKAGING_UNITS}
            text={`${carton} (${cartons})`}
            hint="How the product is packaged for bulk sale"
            {...form.field('packagingUnit')}
          />
          <NumberField
            label={`${pieces} per ${carton} *`}
            placeholder={`e.g., 12 ${pieces} per ${carton}`}
            hint={`How many ${pieces} fit in one ${carton}`}
            isWhole
            {...form.field('unitsPerPackaging')}
          />
        </>
      )}
      <SwitchRow
        label={`Allow Fractional ${pieces}`}
        hint={`Allow fractional quantities like 0.5 ${piece}`}
        {...form.field('allowFractionalQuantity')}
      />
    </FormSection>
  );
}
