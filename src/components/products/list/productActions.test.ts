import { readProduct } from '@/domain/products/product';
import { productActions } from './productActions';

test.each([
  ['admin', false, {}, ['View', 'Edit', 'Delete']],
  ['admin', false, { isDeleted: true }, ['View', 'Edit', 'Delete']],
  ['manager', false, {}, ['View', 'Edit', 'Delete']],
  ['manager', false, { isDeleted: true }, ['View']],
  ['storekeeper', false, {}, ['View']],
  ['admin', true, {}, ['View', 'Restore', 'Permanently Delete']],
  ['manager', true, {}, ['View', 'Restore']],
  ['attendant', true, {}, ['View']],
])('%s, among deleted products %p, is offered for %j: %j', (role, showDeleted, record, labels) => {
  const actions = productActions(readProduct(record), { role, showDeleted, open: () => undefined });
  expect(actions.map(({ label }) => label)).toEqual(labels);
});
