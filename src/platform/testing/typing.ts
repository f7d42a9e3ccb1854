export const selectText = jest.fn();
export { commaIsPoint, correctTyped, onStrayKey } from '../typing';
