import { asked, askedRange, listPage } from '../../http/lists';
import { found, Refusal, requiredText } from '../../http/refusal';
import { at, LEADERS, route } from '../../http/router';
import type { Place } from '../../world';
import {
  activeProducts,
  addProduct,
  changeProduct,
  deleteProduct,
  deleteProductForGood,
  refuseDuplicate,
  restoreProduct,
} from './catalogue';
import { keepPicture, readFacilityRows, readProduct } from './productForm';
import { breakdownOf, isKeptIn, isLow, productView } from './productViews';
import type { Product } from './records';

export const productRoutes = [
  route('GET', at('/products'), ({ place, query }) => listProducts(place, query, activeProducts(place))),

  route('GET', at('/deleted/products'), ({ place, query }) => {
    const deleted = [...place.products.values()].filter((product) => product.isDeleted);
    return listProducts(place, query, deleted);
  }),

  route('POST', at('/products/create'), (call) => {
    const { place, body, user } = call;
    const input = readProduct(body);
    const rows = readFacilityRows(place, body, input);
    refuseDuplicate(place, input);
    const product = addProduct(place, { input, rows, by: user, productImage: keepPicture(call) });
    return { success: true, message: 'Product created successfully', id: product.id };
  }),

  route('PUT', at('/products/:productId'), (call) => {
    const { place, body, user, params } = call;
    const product = productOf(place, params.productId);
    if (product.isDeleted) throw new Refusal(409, 'This product has been deleted. Restore it first.');
    const input = readProduct(body);
    const rows = readFacilityRows(place, body, input);
    refuseDuplicate(place, input, product.id);
    changeProduct(place, product, { input, rows, by: user, productImage: keepPicture(call) });
    return { success: true, message: 'Product updated successfully' };
  }),

  route(
    'DELETE',
    at('/products/:productId'),
    ({ place, params, body }) => {
      const product = productOf(place, params.productId);
      if ((body.deleteMode ?? 'soft') !== 'soft') {
        throw new Refusal(400, 'Only deleted products can be removed for good');
      }
      deleteProduct(place, product);
      return { success: true, message: 'Product moved to deleted items' };
    },
    LEADERS,
  ),

  route(
    'POST',
    at('/products/:productId/restore'),
    ({ place, params }) => {
      restoreProduct(place, productOf(place, params.productId));
      return { success: true, message: 'Product restored successfully' };
    },
    LEADERS,
  ),

  route(
    'DELETE',
    at('/products/:productId/permanent'),
    ({ place, params }) => {
      deleteProductForGood(place, productOf(place, params.productId));
      return { success: true, message: 'Product permanently deleted' };
    },
    { roles: ['admin'] },
  ),

  route('GET', at('/products/:productId'), ({ place, params }) =>
    productView(place, productOf(place, params.productId)),
  ),
  route('GET', at('/products/:productId/facility-details'), ({ place, params }) => {
    const stock = Object.entries(breakdownOf(place, productOf(place, params.productId)));
    return {
      success: true,
      data: { facilities: stock.map(([facilityId, row]) => ({ facilityId, ...row })) },
    };
  }),
  route('GET', at('/products/:productId/facility-breakdown'), ({ place, params }) => ({
    success: true,
    data: breakdownOf(place, productOf(place, params.productId)),
  })),
  route('GET', at('/products/:productId/price-history'), ({ place, params }) => ({
    success: true,
    data: place.priceChanges.filter((change) => change.productId === params.productId).reverse(),
  })),

  route('GET', at('/products/barcode/:barcode'), ({ place, params }) => withBarcode(place, params.barcode)),
  route('POST', at('/products/scan'), ({ place, body }) =>
    withBarcode(place, requiredText(body, 'barcode', 'Barcode')),
  ),
  route('GET', at('/products/category/:category'), ({ place, params }) => {
    const products = activeProducts(place).filter(({ categories }) => categories.includes(params.category));
    return { success: true, data: products.map((product) => productView(place, product)) };
  }),
  route('GET', at('/products/low-quantity'), ({ place }) => ({
    success: true,
    data: lowProducts(place).map((product) => productView(place, product)),
  })),
  route('POST', at('/products/notify-low-stock'), ({ place }) => ({
    success: true,
    message: `Products low on stock: ${lowProducts(place).length}`,
  })),
];

const lowProducts = (place: Place) => activeProducts(place).filter((product) => isLow(place, product));

const productOf = (place: Place, id: string) => found(place.products.get(id), 'Product');

function withBarcode(place: Place, barcode: string) {
  const product = activeProducts(place).find((one) => one.barcode === barcode);
  return productView(place, found(product, 'Product'));
}

function listProducts(place: Place, query: URLSearchParams, products: Product[]) {
  const inRange = askedRange(query, 'minPrice', 'maxPrice');
  const category = query.get('category');
  const facilityId = query.get('facilityId');
  const wanted = products.filter(
    (product) =>
      (!category || product.categories.includes(category)) &&
      inRange(product.sellingPrice) &&
      asked(query, 'unitType', product.unitType) &&
      asked(query, 'productId', product.id) &&
      asked(query, 'batchNumber', product.batchNumber) &&
      (!facilityId || isKeptIn(place, product, facilityId)) &&
      (query.get('lowStockOnly') !== 'true' || isLow(place, product)),
  );
  return listPage(wanted, {
    query,
    search: ({ name, barcode, sku }) => [name, barcode, sku],
    sortBy: 'name',
    sortValue: (product, key) =>
      key === 'quantity' || key === 'totalQuantity'
        ? place.stock.quantity(product.id)
        : product[key as keyof Product],
    show: (product) => productView(place, product),
  });
}
