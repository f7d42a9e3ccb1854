export const selectText = jest.fn();
export { commaIsPoint, isField, makeRoomForKeyboard, onStrayKey } from '../typing';
