import type { Identifier } from '@/domain/identifier';
import type { RecordFilters } from '@/domain/shared/recordFilters';
import type {
  AppliedCreditNote,
  DeliveredItem,
  Settlement,
  Supply,
  SupplyPaymentType,
  SupplyReturn,
  SupplyStatus,
} from '@/domain/supplies/supply';
import type { AtPlace } from '@/services/core/place';

export interface SupplyFilters extends RecordFilters {
  status?: string;
  supplierId?: string;
  /** Only for supplies. */
  paymentType?: string;
  suppliedBy?: string;
  /** Only for returns. */
  minAmount?: number;
  maxAmount?: number;
}

export interface CreateSupplyRequest extends AtPlace {
  supply: Omit<Supply, 'id'>;
  creditNotes?: AppliedCreditNote[];
}

export interface CreateReturnRequest extends AtPlace {
  returnItem: Omit<SupplyReturn, 'id'>;
}

export interface SupplyStatusRequest extends AtPlace {
  supplyId: Identifier;
  supply: Supply;
  status: SupplyStatus;
  userId: Identifier;
}

export interface ReturnStatusRequest extends AtPlace {
  returnId: Identifier;
  /** Its `facilityId` is the facility that receives the re-supplied goods. */
  returnItem: SupplyReturn;
  status: SupplyStatus;
  userId: Identifier;
}

export interface PaymentTypeRequest extends AtPlace {
  supplyId: Identifier;
  paymentType: SupplyPaymentType;
  /** The number of the bank account or card terminal; "cash" for the cash account. */
  accountNumber?: string;
}

export interface DeliveryBody {
  deliveredItems: DeliveredItem[];
  userId: Identifier;
  /** The user's first and last name. */
  deliveredBy: string;
}

export interface CancellationBody extends Settlement {
  userId: Identifier;
  cancelReason: string;
}
