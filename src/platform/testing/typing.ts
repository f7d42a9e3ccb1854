export const selectText = jest.fn();
export { commaIsPoint, isField, makeRoomForKeyboard, onStrayKey, selectAnew } from '../typing';
