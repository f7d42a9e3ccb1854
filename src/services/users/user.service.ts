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

/** The client of one's own account and of the users of one location. It answers results and never throws. */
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
