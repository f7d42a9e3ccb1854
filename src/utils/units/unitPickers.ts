import { pluralMap, singularMap } from './unitNames';

/** One entry of a unit picker. */
export interface UnitOption {
  /** The unit key that is stored. */
  value: string;
  label: string;
  plural: string;
  /** The title of the entry's group. */
  category: string;
}

export interface UnitGroup {
  category: string;
  units: Omit<UnitOption, 'category'>[];
}

// A unit may be in two groups, since users look for it in either.
const baseGroups = {
  '📦 General / Retail': 'piece unit item each dozen gross',
  '💊 Pharmacy / Medical':
    'tablet capsule pill drop milliliter milligram microgram ampoule vial patch injection suppository inhaler spray dose',
  '🍞 Bakery / Pastry': 'loaf slice roll bun pastry cake muffin cookie donut bagel croissant',
  '🚜 Agriculture / Farming':
    'kilogram gram ton metricTon bushel peck pound ounce liter gallon head animal egg',
  '🥫 Food / Grocery': 'can bottle jar pouch sachet packet tin tub cup bowl',
  '⚖️ Weights & Measures': 'milligram gram kilogram tonne pound ounce stone grain carat',
  '💧 Liquids / Volume':
    'milliliter centiliter deciliter liter hectoliter kiloliter fluidOunce pint_us quart_us gallon_us barrel drum',
  '📏 Length / Dimension': 'millimeter centimeter meter kilometer inch foot yard mile',
  '🏭 Industrial / Manufacturing': 'roll sheet strip coil reel spool set kit',
  '💻 Digital / Software': 'license seat user device subscription',
  '⏰ Services / Time-based': 'hour day week month year service session appointment',
};

const packagingGroups = {
  '📦 Standard Packaging': 'carton box roll packet crate pack bag sack case tray',
  '🏭 Bulk / Industrial': 'pallet bundle bale container drum barrel tote bin',
  '💊 Pharmacy Packaging': 'blisterPack stripPack bottle_pack jar_pack tube',
  '🚜 Agricultural Bulk': 'crate_produce bin_grain silo truckload container_ship',
  '🏪 Retail Display': 'display shipper shelf rack',
  '📬 Logistics / Shipping': 'parcel envelope satchel courierBag',
};

const abbreviations: Record<string, string> = {
  milliliter: 'mL',
  centiliter: 'cL',
  deciliter: 'dL',
  liter: 'L',
  hectoliter: 'hL',
  kiloliter: 'kL',
  gallon: 'gal',
  fluidOunce: 'fl oz',
  microgram: 'mcg',
  milligram: 'mg',
  gram: 'g',
  kilogram: 'kg',
  pound: 'lb',
  ounce: 'oz',
  millimeter: 'mm',
  centimeter: 'cm',
  meter: 'm',
  kilometer: 'km',
  inch: 'in',
  foot: 'ft',
  yard: 'yd',
};

/** Units with longer names in pickers than on other screens. */
const fullNames: Record<string, { label: string; plural: string }> = {
  gross: { label: 'Gross (144 pieces)', plural: 'Gross' },
  crate_produce: { label: 'Produce Crate', plural: 'Produce Crates' },
  bin_grain: { label: 'Grain Bin', plural: 'Grain Bins' },
};

const categorizedBaseUnits = toGroups(baseGroups);
const categorizedPackagingUnits = toGroups(packagingGroups);
const availableBaseUnits = toOptions(categorizedBaseUnits);
const availablePackagingUnits = toOptions(categorizedPackagingUnits);

export const getCategorizedBaseUnits = (): readonly UnitGroup[] => categorizedBaseUnits;
export const getCategorizedPackagingUnits = (): readonly UnitGroup[] => categorizedPackagingUnits;
export const getAvailableBaseUnits = (): readonly UnitOption[] => availableBaseUnits;
export const getAvailablePackagingUnits = (): readonly UnitOption[] => availablePackagingUnits;

function toGroups(groups: Record<string, string>): UnitGroup[] {
  return Object.entries(groups).map(([category, keys]) => ({
    category,
    units: keys.split(' ').map(toEntry),
  }));
}

function toEntry(value: string) {
  const singular = singularMap.get(value.toLowerCase()) ?? value;
  const plural = pluralMap.get(value.toLowerCase()) ?? value;
  const label = abbreviations[value] ? `${singular} (${abbreviations[value]})` : singular;
  return { value, label, plural, ...fullNames[value] };
}

function toOptions(groups: UnitGroup[]): UnitOption[] {
  return groups.flatMap(({ category, units }) => units.map((unit) => ({ ...unit, category })));
}
