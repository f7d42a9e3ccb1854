export const selectText = jest.fn();
export { onStrayKey } from '../typing';
