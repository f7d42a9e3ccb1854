import { readInventoryHistoryEntry } from '@/domain/inventory/inventoryHistory';
import { readInventoryReportItem } from '@/domain/inventory/inventoryReport';
import { periodFigures } from '@/domain/inventory/periodFigures';
import { movementFigures } from './figureLists';

test.each([
  [5, '+5 pieces'],
  [0, '+0 pieces'],
  [-5, '-5 pieces'],
])('a net change of %p is "%s"', (change, value) => {
  const product = readInventoryReportItem({ currentStock: 20 });
  const moved = { incomingQty: 5 + change, outgoingQty: 5, createdAt: '2026-03-01T12:00:00Z' };
  const figures = periodFigures(product, [readInventoryHistoryEntry(moved)], {}, '2026-03-31');
  expect(movementFigures(product, figures)).toContainEqual(
    expect.objectContaining({ label: 'Net Change', value }),
  );
});
