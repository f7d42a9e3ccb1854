export const selectText = jest.fn();
export { commaIsPoint, onStrayKey } from '../typing';
