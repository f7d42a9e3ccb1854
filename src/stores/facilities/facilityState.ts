/*
 * Describes the state and actions of the facility store and builds a second set of names for its
 * operations. `FacilityOperations` takes the tenant and the branch explicitly; `aliasesOf` derives
 * a main and a sub variant from each operation, so both names run the same code. `FacilityState`
 * joins the data, the operations and these aliases with a few setters. The services are imported
 * as types, so this module doesn't load them when it runs.
 */
import type { Facility } from '@/domain/facilities/facility';
import type { FacilityInventoryItem } from '@/domain/facilities/facilityInventory';
import type { StockTransfer, TransferFilters } from '@/domain/facilities/stockTransfer';
import type { Identifier } from '@/domain/identifier';
import { atMain, type Branch, type Place } from '@/services/core/place';
import type {
  FacilityFilters,
  FacilityService,
  InventoryFilters,
} from '@/services/facilities/facility.service';
import type { StockTransferService } from '@/services/facilities/stockTransfer.service';
import type { ListPagination } from '@/stores/core/listState';
import type { List } from '@/stores/core/paging';
import type { LoadFailure } from '@/utils/failures/loadFailure';

/**
 * Three lists live here side by side: facilities, inventory and transfers. Their rows, paging and
 * `current…` fields are copies taken from the lists in the store, so they change together with
 * their list.
 */
interface FacilityData {
  /** For the main location or the branch that was requested last. */
  facilities: Facility[];
  facilityList: List<Facility, FacilityFilters, Place>;
  /**
   * Null until a facility is fetched by id or set by hand. It is separate from the rows, so a
   * change of the list doesn't update it.
   */
  selectedFacility: Facility | null;

  inventory: FacilityInventoryItem[];
  /**
   * Kept apart from `pagination`, so that paging through the inventory doesn't disturb the figures
   * of the transfers.
   */
  inventoryPagination: ListPagination;
  currentInventoryFilters: InventoryFilters;
  currentInventoryPage: number;
  currentInventoryLimit: number;

  transfers: StockTransfer[];
  transferList: List<StockTransfer, TransferFilters, Place>;
  /** For the transfers. */
  pagination: ListPagination;
  /**
   * Filters, page and limit mirror the transfer list, whether they came from a fetch or from a
   * setter.
   */
  currentTransferFilters: TransferFilters;
  currentTransferPage: number;
  currentTransferLimit: number;
  selectedTransfer: StockTransfer | null;

  /** Both as sent by the service. */
  facilityStats: unknown;
  transferStats: unknown;
}

/**
 * What is left out gets a default in the store: no filters, page 1, and a limit of 20 for the
 * inventory or 10 for the transfers.
 */
type PageLoad<Filters> = (
  tenantId: Identifier,
  branch: Branch,
  filters?: Filters,
  page?: number,
  limit?: number,
) => Promise<void>;

/** The operations for any place. Errors of loads are only in the state; those of changes are also thrown. */
export interface FacilityOperations {
  fetchFacilities(tenantId: Identifier, branch: Branch, filters?: FacilityFilters): Promise<void>;
  // After these changes, except for deletions, the caller reloads its list.
  createFacility: typeof FacilityService.createFacility;
  /**
   * Typed by the service method itself, as are the other changes, so that a new parameter there is
   * required here too and the signatures can't drift apart.
   */
  createTransfer: typeof StockTransferService.createTransfer;
  /**
   * Besides calling the service, completing and cancelling set the status of the matching row in
   * the loaded transfers.
   */
  completeTransfer: typeof StockTransferService.completeTransfer;
  cancelTransfer: typeof StockTransferService.cancelTransfer;

  // No screen uses these yet.
  fetchFacilityById(tenantId: Identifier, branch: Branch, facilityId: Identifier): Promise<void>;
  fetchFacilityStats(tenantId: Identifier, branch: Branch): Promise<void>;
  fetchInventory: PageLoad<InventoryFilters>;
  fetchTransfers: PageLoad<TransferFilters>;
  /** Returns the error, if any. */
  fetchTransferById(
    tenantId: Identifier,
    branch: Branch,
    transferId: Identifier,
  ): Promise<LoadFailure | null>;
  fetchTransferStats(tenantId: Identifier, branch: Branch): Promise<void>;
  updateFacility: typeof FacilityService.updateFacility;
  /**
   * The row is taken out of the loaded facilities once the service has answered, which is why no
   * reload is needed.
   */
  deleteFacility: typeof FacilityService.deleteFacility;
  addInventory: typeof FacilityService.addInventory;
}

/** The same for the main location and for a branch. No screen uses these names yet. */
export const aliasesOf = (operations: FacilityOperations) => ({
  fetchMainFacilities: atMain(operations.fetchFacilities),
  fetchSubFacilities: operations.fetchFacilities,
  fetchMainFacilityById: atMain(operations.fetchFacilityById),
  fetchSubFacilityById: operations.fetchFacilityById,
  fetchMainFacilityStats: atMain(operations.fetchFacilityStats),
  fetchSubFacilityStats: operations.fetchFacilityStats,
  fetchMainInventory: atMain(operations.fetchInventory),
  fetchSubInventory: operations.fetchInventory,
  fetchMainTransfers: atMain(operations.fetchTransfers),
  fetchSubTransfers: operations.fetchTransfers,
  fetchMainTransferById: atMain(operations.fetchTransferById),
  fetchSubTransferById: operations.fetchTransferById,
  fetchMainTransferStats: atMain(operations.fetchTransferStats),
  fetchSubTransferStats: operations.fetchTransferStats,
  createMainFacility: atMain(operations.createFacility),
  createSubFacility: operations.createFacility,
  updateMainFacility: atMain(operations.updateFacility),
  updateSubFacility: operations.updateFacility,
  deleteMainFacility: atMain(operations.deleteFacility),
  deleteSubFacility: operations.deleteFacility,
  addMainInventory: atMain(operations.addInventory),
  addSubInventory: operations.addInventory,
  createMainTransfer: atMain(operations.createTransfer),
  createSubTransfer: operations.createTransfer,
  completeMainTransfer: atMain(operations.completeTransfer),
  completeSubTransfer: operations.completeTransfer,
  cancelMainTransfer: atMain(operations.cancelTransfer),
  cancelSubTransfer: operations.cancelTransfer,
});

/**
 * The aliases' types come from `aliasesOf`, so a name added there is part of the state without a
 * second declaration.
 */
export interface FacilityState extends FacilityData, FacilityOperations, ReturnType<typeof aliasesOf> {
  // No screen uses these yet. The setters load nothing.
  ensureMainStoreExists: typeof FacilityService.ensureMainStoreExists;
  /**
   * The answer goes to the caller; no field of the state holds it.
   */
  getProductFacilitySummary: typeof FacilityService.getProductFacilitySummary;
  setSelectedFacility(facility: Facility | null): void;
  setSelectedTransfer(transfer: StockTransfer | null): void;
  setCurrentInventoryFilters(filters: InventoryFilters): void;
  setCurrentInventoryPage(page: number): void;
  setCurrentInventoryLimit(limit: number): void;
  setCurrentTransferFilters(filters: TransferFilters): void;
  setCurrentTransferPage(page: number): void;
  setCurrentTransferLimit(limit: number): void;
  clearSelectedFacility(): void;
  clearSelectedTransfer(): void;
}
