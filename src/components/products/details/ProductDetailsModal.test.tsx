import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useLocalSearchParams } from 'expo-router';
import type { ComponentProps } from 'react';
import { Text } from 'react-native';
import { create } from 'zustand';
import { type Product, readPriceHistoryEntry, readProduct } from '@/domain/products/product';
import { EMPTY_PRODUCT, toProductInput } from '@/domain/products/productForm';
import { printPage } from '@/platform/printing';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { noteChange } from '@/services/core/underWay';
import { ProductService } from '@/services/products/product.service';
import { useAuthStore } from '@/stores/session/useAuthStore';
import { renderRoutes } from '@/testing/renderRoutes';
import { formatDate } from '@/utils/values/dates';
import { type TestBusiness, testing, userOf } from '../../../../local-service/testing/testing';
import { ProductDetailsModal } from './ProductDetailsModal';

const service = testing(API_CONFIG.BASE_URL);

let shop: TestBusiness;

beforeAll(async () => {
  shop = await service.createBusiness({ products: 2 });
  const { email, password } = userOf(shop, 'manager');
  await useAuthStore.getState().login(email, password);
});

// Data that can't be loaded is reported in the log.
beforeEach(() => jest.spyOn(console, 'warn').mockImplementation());

type Props = Omit<ComponentProps<typeof ProductDetailsModal>, 'onClose'>;

/** The props of the details; null once they are closed. */
const useDetails = create<{ props: Props | null }>(() => ({ props: null }));
const show = (props: Props | null) => useDetails.setState({ props });

function Screen() {
  const { props } = useDetails();
  return props && <ProductDetailsModal {...props} onClose={() => show(null)} />;
}

function ProductsTab() {
  return <Text>{JSON.stringify(useLocalSearchParams())}</Text>;
}

async function open(props: Props) {
  show(props);
  renderRoutes({ index: Screen, '(tabs)/products': ProductsTab });
  await act(async () => {});
}

/** All texts on the screen in reading order, with amounts as plain numbers. */
const shown = () =>
  screen
    .getAllByText(/[\p{L}\p{N}]/u)
    .map((text) => text.props.children)
    .join(' | ')
    .replace(/\p{Sc}\s?/gu, '');

const crate = {
  id: 'crate',
  name: 'Cola',
  categories: ['Drinks', 'Cold'],
  costPrice: 2,
  sellingPrice: 3,
  wholesalePrice: 1,
  totalQuantity: 26,
  unitType: 'packaged',
  unitsPerPackaging: 12,
  lowStockThreshold: 26,
  barcode: '4006381333931',
  expirationDate: '2027-03-31T00:00:00.000Z',
  facilityBreakdown: {
    'a1b2c3d4-e5f6': { quantity: 25 },
    shop: { facilityName: 'Shop', facilityType: 'sales_point', quantity: 1, reorderLevel: 1 },
  },
};

test.each([
  ['of a product that was read', () => undefined, 1],
  ['nothing of one that was changed meanwhile', noteChange, 0],
])('the list behind hears %s', async (_what, meanwhile, times) => {
  const product = readProduct(crate);
  const onRead = jest.fn();
  const reading = jest.spyOn(ProductService, 'getProductById').mockImplementationOnce(async () => {
    meanwhile();
    return product;
  });
  await open({ product, onRead });
  await waitFor(() => expect(reading).toHaveBeenCalled());
  await act(async () => {});
  expect(onRead).toHaveBeenCalledTimes(times);
});

test('all that there is to say of a product is said', async () => {
  const changes = [0, 1].map((oldWholesalePrice) =>
    readPriceHistoryEntry({ oldWholesalePrice, newWholesalePrice: 2, newCostPrice: 2, newSellingPrice: 3 }),
  );
  jest.spyOn(ProductService, 'getPriceHistory').mockResolvedValueOnce(changes);
  await open({ product: readProduct(crate) });
  await waitFor(() => expect(screen.queryAllByText(/^Loading/)).toEqual([]));
  const lines = [
    'Product Details | Cola | Drinks, Cold | Low Stock | 12 pieces per carton',
    'Stock Information | Total Quantity | 2 cartons and 2 pieces | Base Unit | piece | Unit Type | Packaged',
    `Packaging Unit | carton | Low Stock Threshold | 26 pieces | Expiration Date | ${formatDate('2027-03-31')}`,
    'Pricing | Cost Price (per piece) | 2.00 | Selling Price (per piece) | 3.00',
    'Wholesale Price (per piece) | 1.00 | Price per carton | 36.00 | Wholesale per carton | 12.00',
    'Profit Analysis | Total Cost Value | 52.00 | Total Retail Value | 78.00',
    'Retail Profit | 26.00 (50.0%) | Wholesale Profit | -26.00 (-50.0%)',
    'Facility Distribution | 2 locations | a1b2c3d4 | store | Quantity: | 2 cartons and 1 piece',
    'Shop | sales point | Quantity: | 1 piece | Reorder Level: | 1 piece',
    'Price History | 2 price changes',
    'Cost: | 0.00 → 2.00 / piece | Selling: | 0.00 → 3.00 / piece | Changed By: | system',
    'Cost: | 0.00 → 2.00 / piece | Selling: | 0.00 → 3.00 / piece',
    'Wholesale: | 1.00 → 2.00 / piece | Changed By: | system',
    '4006381333931 | Share | Export | Print',
  ];
  expect(shown()).toBe(lines.join(' | '));
});

test('what a product lacks leaves no gap', async () => {
  const salt = { name: 'Salt', unitType: 'packaged', unitsPerPackaging: 1, sellingPrice: 3, quantity: 8 };
  await open({ product: readProduct(salt) });
  const lines = [
    'Product Details | Salt | Uncategorized | Low Stock',
    'Stock Information | Total Quantity | 8 pieces | Base Unit | piece | Unit Type | Simple',
    'Low Stock Threshold | 5 pieces | Pricing | Cost Price (per piece) | 0.00 | Selling Price (per piece) | 3.00',
    'Profit Analysis | Total Cost Value | 0.00 | Total Retail Value | 24.00 | Retail Profit | 24.00 (0.0%)',
    'Share | Export | Print',
  ];
  expect(shown()).toBe(lines.join(' | '));
  act(() => show({ product: readProduct({ ...salt, isDeleted: true }), formatCategories: () => 'Food' }));
  expect(shown()).toContain('Salt | Food | Deleted | Stock Information');
});

test.each([
  ['the right alone', { canEdit: true }, 0],
  ['a form alone', { onEdit: jest.fn() }, 0],
  ['both', { canEdit: true, onEdit: jest.fn() }, 1],
])('to be edited a product needs the right and a form: %s', async (_case, given, buttons) => {
  await open({ product: readProduct(crate), ...given });
  expect(screen.queryAllByRole('button', { name: 'Edit' })).toHaveLength(buttons);
});

test('the way to the products tab closes the details, unless the caller knows another way', async () => {
  const onViewProduct = jest.fn();
  const product = readProduct(crate);
  await open({ product, showViewProduct: true, onViewProduct });
  fireEvent.press(screen.getByRole('button', { name: 'View Product Page' }));
  expect(onViewProduct).toHaveBeenCalledWith(product);

  act(() => show({ product, showViewProduct: true }));
  fireEvent.press(screen.getByRole('button', { name: 'View Product Page' }));
  const link = { productId: 'crate', productName: 'Cola', highlight: 'true' };
  expect(await screen.findByText(JSON.stringify(link))).toBeOnTheScreen();
  expect(screen.queryByText('Product Details')).toBeNull();
});

describe('what the service adds', () => {
  let tea: Product;
  let rice: Product;

  beforeAll(async () => {
    [tea, rice] = await Promise.all([withNewPrice('Tea', '1.23'), withNewPrice('Rice', '4.56')]);
  });

  /** A new product whose selling price was changed later. */
  async function withNewPrice(name: string, sellingPrice: string) {
    const form = { ...EMPTY_PRODUCT, name, costPrice: '1', sellingPrice: '1' };
    const answer = await ProductService.createProduct(shop.tenantId, toProductInput(form));
    const id = String(answer?.id);
    await ProductService.updateProduct(shop.tenantId, id, toProductInput({ ...form, sellingPrice }));
    return ProductService.getProductById(shop.tenantId, id);
  }

  test("is the shown product's own, on screen and in the report, whichever answer comes last", async () => {
    await service.addFault({ tenantId: shop.tenantId, path: tea.id, kind: 'delay', ms: 400, next: 3 });
    await open({ product: tea });
    expect(screen.getByText('Loading price history...')).toBeOnTheScreen();
    act(() => show({ product: rice }));
    expect(await screen.findByText(/1\.00 → .*4\.56 \/ piece/)).toBeOnTheScreen();
    await act(() => new Promise((resolve) => setTimeout(resolve, 500)));
    expect(shown()).toContain('Price History | 1 price change');
    expect(shown()).not.toContain('1.23');

    fireEvent.press(screen.getByRole('button', { name: 'Print' }));
    await waitFor(() => expect(printPage).toHaveBeenCalledTimes(1));
    expect(printPage).toHaveBeenCalledWith(expect.stringMatching(/Price History.*4\.56/s));
    expect(printPage).not.toHaveBeenCalledWith(expect.stringContaining('1.23'));
  });

  test('is also the product itself as it is now, since the list behind may be older', async () => {
    await open({ product: { ...rice, sellingPrice: 9 } });
    await waitFor(() => expect(shown()).toContain('Selling Price (per piece) | 4.56'));
  });

  test.each([
    { kind: 'refuse', status: 500, body: { message: 'Not today' } },
    { kind: 'refuse', status: 200, body: { success: false } },
    { kind: 'lost before' },
  ] as const)('is left out in silence after %j', async (fault) => {
    const stopFault = await service.addFault({ tenantId: shop.tenantId, method: 'GET', share: 1, ...fault });
    await open({ product: readProduct({ ...crate, id: tea.id }) });
    await waitFor(() => expect(screen.queryByText(/^Loading/)).not.toBeOnTheScreen());
    await stopFault();
    expect(shown()).toContain('2 locations | a1b2c3d4');
    expect(shown()).not.toMatch(/Price History|Not today/);
  });
});
