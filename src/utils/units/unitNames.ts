import { capitalize } from '@/utils/values/texts';

const baseUnitKeys = words(`
  piece unit item each
  tablet capsule pill drop milliliter milligram microgram ampoule vial patch injection suppository inhaler spray dose
  loaf slice roll bun pastry cake muffin cookie donut bagel croissant
  kilogram gram ton metricTon bushel peck pound ounce liter gallon quart pint acre hectare head animal egg
  dozen gross
  can bottle jar pouch sachet packet tin tub cup bowl plate tray basket bag sack box carton crate
  centiliter deciliter hectoliter kiloliter fluidOunce cup_us pint_us quart_us gallon_us pint_uk quart_uk gallon_uk
  barrel drum
  centigram decigram dekagram hectogram tonne stone grain carat
  millimeter centimeter meter kilometer inch foot yard mile
  squareMeter squareFoot squareYard cubicMeter cubicFoot cubicInch
  sheet strip coil reel spool length meter_wire piece_wire roll_wire coil_wire unit_electrical each_component
  piece_hardware set kit pack_hardware box_hardware each_tool
  meter_fabric yard_fabric roll_fabric bolt
  gram_chemical milligram_chemical liter_chemical milliliter_chemical mole each_sample
  license seat user device subscription
  hour day week month year service session appointment
`);

const packagingUnitKeys = words(`
  carton box crate pack packet bag sack case roll tray sachet
  pallet bundle bale container drum barrel tote bin hopper
  display shipper shelf rack
  coil_pack reel_pack spool_pack roll_pack blisterPack stripPack bottle_pack jar_pack
  tube sleeve wrap clamshell foodContainer takeoutBox
  keg cask firkin hogshead
  crate_produce bin_grain silo wagon truckload trailer container_ship
  masterCarton innerPack displayPack comboPack valuePack economyPack familyPack
  parcel envelope tube_mailer satchel courierBag
`);

/** Names that differ from the capitalized key, or whose plural needs more than an "s". */
const specialNames: Record<string, [singular: string, plural?: string]> = {
  each: ['Each', 'Each'],
  gross: ['Gross', 'Gross'],
  head: ['Head', 'Head'],
  box: ['Box', 'Boxes'],
  foot: ['Foot', 'Feet'],
  inch: ['Inch', 'Inches'],
  loaf: ['Loaf', 'Loaves'],
  pastry: ['Pastry', 'Pastries'],
  patch: ['Patch', 'Patches'],
  pouch: ['Pouch', 'Pouches'],
  shelf: ['Shelf', 'Shelves'],
  suppository: ['Suppository', 'Suppositories'],

  metricTon: ['Metric Ton'],
  fluidOunce: ['Fluid Ounce'],
  cup_us: ['Cup (US)', 'Cups (US)'],
  pint_us: ['Pint (US)', 'Pints (US)'],
  quart_us: ['Quart (US)', 'Quarts (US)'],
  gallon_us: ['Gallon (US)', 'Gallons (US)'],
  pint_uk: ['Pint (UK)', 'Pints (UK)'],
  quart_uk: ['Quart (UK)', 'Quarts (UK)'],
  gallon_uk: ['Gallon (UK)', 'Gallons (UK)'],
  squareMeter: ['Square Meter'],
  squareFoot: ['Square Foot', 'Square Feet'],
  squareYard: ['Square Yard'],
  cubicMeter: ['Cubic Meter'],
  cubicFoot: ['Cubic Foot', 'Cubic Feet'],
  cubicInch: ['Cubic Inch', 'Cubic Inches'],

  meter_wire: ['Meter'],
  piece_wire: ['Piece'],
  roll_wire: ['Roll'],
  coil_wire: ['Coil'],
  unit_electrical: ['Unit'],
  each_component: ['Each Component'],
  piece_hardware: ['Piece'],
  pack_hardware: ['Pack'],
  box_hardware: ['Box', 'Boxes'],
  each_tool: ['Each Tool'],
  meter_fabric: ['Meter'],
  yard_fabric: ['Yard'],
  roll_fabric: ['Roll'],
  gram_chemical: ['Gram'],
  milligram_chemical: ['Milligram'],
  liter_chemical: ['Liter'],
  milliliter_chemical: ['Milliliter'],
  each_sample: ['Each Sample'],

  coil_pack: ['Coil'],
  reel_pack: ['Reel'],
  spool_pack: ['Spool'],
  roll_pack: ['Roll'],
  blisterPack: ['Blister Pack'],
  stripPack: ['Strip Pack'],
  bottle_pack: ['Bottle'],
  jar_pack: ['Jar'],
  foodContainer: ['Food Container'],
  takeoutBox: ['Takeout Box', 'Takeout Boxes'],
  crate_produce: ['Crate'],
  bin_grain: ['Bin'],
  container_ship: ['Shipping Container'],
  masterCarton: ['Master Carton'],
  innerPack: ['Inner Pack'],
  displayPack: ['Display Pack'],
  comboPack: ['Combo Pack'],
  valuePack: ['Value Pack'],
  economyPack: ['Economy Pack'],
  familyPack: ['Family Pack'],
  tube_mailer: ['Tube Mailer'],
  courierBag: ['Courier Bag'],
};

/** Display names by unit key, in lower case, since keys are case-insensitive. */
export type NameTable = ReadonlyMap<string, string>;

export const baseUnitMap = nameTable(baseUnitKeys, singularName);
export const baseUnitPluralMap = nameTable(baseUnitKeys, pluralName);
export const packagingUnitMap = nameTable(packagingUnitKeys, singularName);
export const packagingUnitPluralMap = nameTable(packagingUnitKeys, pluralName);
export const singularMap: NameTable = new Map([...baseUnitMap, ...packagingUnitMap]);
export const pluralMap: NameTable = new Map([...baseUnitPluralMap, ...packagingUnitPluralMap]);

function words(text: string): string[] {
  return text.trim().split(/\s+/);
}

function singularName(key: string): string {
  return specialNames[key]?.[0] ?? capitalize(key);
}

function pluralName(key: string): string {
  return specialNames[key]?.[1] ?? `${singularName(key)}s`;
}

function nameTable(keys: string[], nameOf: (key: string) => string): NameTable {
  return new Map(keys.map((key) => [key.toLowerCase(), nameOf(key)]));
}
