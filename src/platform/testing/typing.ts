export const selectText = jest.fn();
export {
  commaIsPoint,
  isField,
  leaveField,
  makeRoomForKeyboard,
  onStrayKey,
  selectAnew,
  selectAtFocus,
} from '../typing';
