import { readAsset } from './assets/asset';
import { cleanManualAdjustmentData } from './creditors/manualAdjustment';
import { readFacility } from './facilities/facility';
import { readInventoryReportItem } from './inventory/inventoryReport';
import { readLiability } from './liabilities/liability';
import { readNotification, readSettings } from './notifications/notification';
import { readProduct } from './products/product';
import { readSale } from './sales/sale';
import { readRenderedService } from './services/renderedService';
import { readService } from './services/service';
import { readTenantUser } from './session/session';
import { taxOf } from './shared/checkout';
import { readCancelEligibility, readSupply } from './supplies/supply';
import { readLocationInfo } from './users/locationInfo';
import { readListedUser } from './users/user';

const owner = { userId: 1, tenantId: 1 };

/** `otherwise` is the value if the service sends neither yes nor no. */
test.each<[flag: string, read: (flag: unknown) => unknown, otherwise: boolean | undefined]>([
  ['tax of the business', (is_tax_enabled) => taxOf({ is_tax_enabled }).isEnabled, false],
  [
    'tax in the business’s details',
    (flag) => readLocationInfo({ is_tax_enabled: flag }).is_tax_enabled,
    false,
  ],
  ['tax of a sale', (is_tax_enabled) => readSale({ is_tax_enabled }).is_tax_enabled, false],
  ['tax of a service', (is_tax_enabled) => readRenderedService({ is_tax_enabled }).is_tax_enabled, false],
  [
    'product by weight',
    (flag) => readProduct({ allowFractionalQuantity: flag }).allowFractionalQuantity,
    false,
  ],
  ['deleted product', (isDeleted) => readProduct({ isDeleted }).isDeleted, false],
  [
    'supplied product by weight',
    (allowFractionalQuantity) =>
      readSupply({ orderList: [{ product: { allowFractionalQuantity } }] }).orderList[0]?.product
        .allowFractionalQuantity,
    undefined,
  ],
  [
    'reported product by weight',
    (flag) => readInventoryReportItem({ allowFractionalQuantity: flag }).allowFractionalQuantity,
    false,
  ],
  ['offered service', (isActive) => readService({ isActive }).isActive, true],
  ['facility in use', (isActive) => readFacility({ isActive }).isActive, true],
  ['settled credit', (isReconciled) => cleanManualAdjustmentData({ isReconciled }).isReconciled, false],
  ['cancellable supply', (cancellable) => readCancelEligibility({ cancellable }).cancellable, undefined],
  ['asset that loses value', (is_depreciable) => readAsset({ is_depreciable }).is_depreciable, false],
  [
    'liability of the service’s own',
    (flag) => readLiability({ is_system_generated: flag }).is_system_generated,
    false,
  ],
  ['read notification', (isRead) => readNotification({ isRead }).isRead, false],
  ['sound', (soundEnabled) => readSettings({ soundEnabled }, owner).soundEnabled, true],
  ['mails', (emailEnabled) => readSettings({ emailEnabled }, owner).emailEnabled, false],
  ['signed-in user', (isActive) => readTenantUser({ id: 1, tenantId: 1, isActive })?.isActive, undefined],
  ['listed user', (isActive) => readListedUser({ isActive }).isActive, undefined],
])('the flag "%s" is read in each of its forms', (_, read, otherwise) => {
  expect([true, 1, '1'].map(read)).toEqual([true, true, true]);
  expect([false, 0, '0'].map(read)).toEqual([false, false, false]);
  expect([null, undefined, 'true'].map(read)).toEqual([otherwise, otherwise, otherwise]);
});
