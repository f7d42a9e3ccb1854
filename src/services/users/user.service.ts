import { createUser, deleteUser, getUserCount, getUsers, updateUserByAuthorizedUser } from './locationUsers';
import {
  changePasswordAuthenticated,
  getErrorType,
  getUserById,
  requestPasswordReset,
  resetPasswordWithToken,
  updateUser,
  verifyToken,
  verifyUser,
} from './ownAccount';
import { getUserActivitiesLegacy } from './userActivities';

/** One's own account, and the users of one location. Returns results and never throws. */
export const userService = {
  verifyToken,
  getUser: getUserById,
  updateUser,
  changePasswordAuthenticated,
  requestPasswordReset,
  resetPasswordWithToken,
  verifyUser,
  getErrorType,
  getUsers,
  getUserCount,
  createUser,
  deleteUser,
  updateUserByAuthorizedUser,
  getUserActivities: getUserActivitiesLegacy,
};
