export const selectText = jest.fn();
export { commaIsPoint, makeRoomForKeyboard, onStrayKey } from '../typing';
