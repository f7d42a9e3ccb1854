export const ASSET_TYPES = ['investment', 'warehouse', 'vehicle', 'equipment', 'furniture', 'other'] as const;
export const ASSET_STATUSES = ['active', 'maintenance', 'damaged', 'sold'] as const;
export const FREQUENCIES = ['daily', 'weekly', 'monthly', 'quarterly', 'yearly'] as const;

export type Frequency = (typeof FREQUENCIES)[number];

/** The fields that users enter for an asset. Dates are calendar days, or empty. */
export interface AssetInput {
  name: string;
  description: string;
  asset_type: (typeof ASSET_TYPES)[number];
  status: (typeof ASSET_STATUSES)[number];
  location: string;
  serial_number: string;
  initial_value: number;
  purchase_date: string;
  purchase_price?: number;
  is_depreciable: boolean;
  depreciation_rate?: number;
  salvage_value?: number;
  is_auto_contribute: boolean;
  linked_account_id: string;
  contribution_frequency?: Frequency;
  contribution_amount?: number;
  interest_rate?: number;
  maturity_date: string;
}

export interface Asset extends AssetInput {
  id: string;
  tenantId: string;
  subLocationId?: string;
  current_value: number;
  last_contribution_date: string | null;
  next_contribution_date: string | null;
  createdAt: string;
}

/** Whether an adjustment type increases or decreases the value. */
export const DIRECTIONS = { increase: 1, contribution: 1, decrease: -1, depreciation: -1 } as const;

/** The fields that adjustments and contributions share. */
interface AssetEvent {
  id: string;
  assetId: string;
  amount: number;
  description: string;
  reference_number?: string;
  /** Both names are empty for changes by the service itself. */
  fName: string;
  lName: string;
  createdAt: string;
}

/** One change of an asset's value. It is kept when the asset is deleted, for the figures of past periods. */
export interface AssetAdjustment extends AssetEvent {
  asset_type: Asset['asset_type'];
  adjustment_type: keyof typeof DIRECTIONS;
  old_value: number;
  new_value: number;
}

export interface AssetContribution extends AssetEvent {
  /** Why a scheduled contribution failed. */
  error_message?: string;
}
