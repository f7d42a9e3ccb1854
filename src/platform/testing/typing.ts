export const selectText = jest.fn();
export {
  commaIsPoint,
  isField,
  leaveField,
  leavesWithWindow,
  makeRoomForKeyboard,
  onStrayKey,
  selectAnew,
  selectAtFocus,
} from '../typing';
