import { cellsOf, textOf } from '@/documents/testing';
import { readSupplier } from '@/domain/suppliers/supplier';
import { generateSupplierHTML, printSuppliers } from './suppliers';

test('shows how each supplier is reached, and counts them', () => {
  const suppliers = [{ businessName: 'Ada & Sons', fName: 'Ada', lName: 'Obi', phone: 803 }, {}].map(
    readSupplier,
  );
  const page = generateSupplierHTML(suppliers, 'All Suppliers Report', {
    address: '1 Market Road',
    phone: '0900',
  });
  expect(cellsOf(page)).toEqual([
    ...['1', 'Ada &amp; Sons', 'Ada Obi', '803', 'N/A', 'N/A'],
    ...['2', '', '', 'N/A', 'N/A', 'N/A'],
  ]);
  expect(textOf(page)).toContain('Total Suppliers: 2');
  expect(page).not.toMatch(/Market Road|0900/);
});

test('without suppliers there is nothing to print', async () => {
  const showToast = jest.fn();
  await expect(printSuppliers([], 'All Suppliers Report', { showToast })).resolves.toBe(false);
  expect(showToast).toHaveBeenCalledWith('No suppliers to print', 'warning');
});
