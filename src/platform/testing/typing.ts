export const selectText = jest.fn();
export {
  commaIsPoint,
  isField,
  leaveField,
  makeRoomForKeyboard,
  onStrayKey,
  returnsWithWindow,
  selectAnew,
  selectAtFocus,
  whenLeft,
} from '../typing';
