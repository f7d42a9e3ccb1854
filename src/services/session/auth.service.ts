import type { Identifier } from '@/domain/identifier';
import { brokenPasswordRule, isValidEmail, type PasswordRule } from '@/domain/session/credentials';
import { readTenantUser, type TenantUser, type UserType } from '@/domain/session/session';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { isTokenShaped } from '@/services/core/authHeaders';
import { findOne } from '@/services/core/oneRecord';
import { secureStorage } from '@/services/core/secureStorage';
import { type ApiResult, BaseApiService } from '@/services/core/transport/BaseApiService';
import { refusalMessage } from '@/services/core/transport/request';
import { ServiceError } from '@/utils/failures/failures';
import { readFlag } from '@/utils/values/records';
import { requestTokenVerdict } from './sessionRequests';

const { AUTH, USER } = API_CONFIG.ENDPOINTS;

const PASSWORD_TEXTS: Record<PasswordRule, string> = {
  length: 'Password must be at least 8 characters long',
  capital: 'Password must contain at least one uppercase letter',
  small: 'Password must contain at least one lowercase letter',
  digit: 'Password must contain at least one number',
};

const TRANSIENT = /network|connection|offline|timed out|reach/i;
const ATTEMPTS = 3;

interface SignInAnswer {
  user?: TenantUser & { isSubLocation?: boolean };
  accessToken?: string;
  token?: string;
}

interface TokenInfo {
  success?: boolean;
  /** Seconds since 1970. */
  exp?: number;
}

type PasswordResult = ApiResult<{ email: string }>;

const userIn = ({ data }: ApiResult, id: Identifier) =>
  findOne(data, { id, as: ['user'], readRow: readTenantUser });

const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/** The app only uses this for forgotten passwords. It signs in and out through `useAuthStore`. */
export class AuthService extends BaseApiService {
  private tokenVerificationCache: { token: string; timestamp: number } | null = null;
  private readonly TOKEN_CACHE_DURATION = 300_000;

  async login({ email, password }: { email: string; password: string }): Promise<SignInAnswer> {
    if (!email || !password) throw new ServiceError('Email and password are required', 'unknown');
    const { success, data, error } = await AuthService.post<SignInAnswer>(AUTH.MAIN_LOGIN, {
      email,
      password,
    });
    if (!success || !data) throw new ServiceError(error || 'Login failed. Please try again.', 'unknown');
    if (!data.user) throw new ServiceError('Invalid response from server.', 'unknown');
    const token = data.accessToken ?? data.token;
    if (!token) throw new ServiceError('No token received from server.', 'unknown');

    const isBranch = readFlag(data.user.isSubLocation) || Boolean(data.user.subLocationId);
    await secureStorage.setSession(token, data.user, isBranch ? 'sub' : 'main');
    if (!(await secureStorage.getToken())) {
      throw new ServiceError('Failed to save authentication data.', 'unknown');
    }
    return data;
  }

  async logout(): Promise<void> {
    this.tokenVerificationCache = null;
    await secureStorage.clearAll();
  }

  /** The stored user, updated from the service if it responds. */
  async getCurrentUser(): Promise<TenantUser | null> {
    try {
      const stored = await secureStorage.getUser();
      if (!stored) return null;
      const isBranch = (await secureStorage.getUserType()) === 'sub';
      const fresh = await (isBranch ? this.getSubUser(stored.id) : this.getMainUser(stored.id));
      if (fresh) await secureStorage.setUser(fresh);
      return fresh ?? stored;
    } catch (failure) {
      console.error('❌ [AuthService] No current user', failure);
      return null;
    }
  }

  async getMainUser(userId: Identifier): Promise<TenantUser | null> {
    return userIn(await AuthService.get(USER.MAIN_GET(userId)), userId);
  }

  async getSubUser(userId: Identifier): Promise<TenantUser | null> {
    const stored = await secureStorage.getUser();
    if (!stored?.tenantId || !stored.subLocationId) return null;
    const path = USER.SUB_GET(stored.tenantId, stored.subLocationId, userId);
    return userIn(await AuthService.get(path), userId);
  }

  getUserType(): Promise<UserType> {
    return secureStorage.getUserType();
  }

  /** Whether a valid session is stored. It is only cleared if the service rejects it, not on other errors. */
  async isAuthenticated(): Promise<boolean> {
    const token = await secureStorage.getToken();
    if (!token) return false;
    if (isTokenShaped(token) && (await this.verifyToken(token))) return true;
    const isRefused = !isTokenShaped(token) || (await requestTokenVerdict(token)) === 'invalid';
    if (isRefused) await secureStorage.clearAll();
    return false;
  }

  async verifyToken(token: string, checkExpiry = false): Promise<boolean> {
    const cached = this.tokenVerificationCache;
    const isFresh = cached?.token === token && Date.now() - cached.timestamp < this.TOKEN_CACHE_DURATION;
    if (!checkExpiry && isFresh) return true;

    for (let attempt = 0; attempt < ATTEMPTS; attempt += 1) {
      if (attempt > 0) await pause(1000 * 2 ** (attempt - 1));
      const path = checkExpiry ? AUTH.TOKEN_INFO : AUTH.VERIFY_TOKEN;
      const headers = { Authorization: `Bearer ${token}` };
      const { success, data, error = '' } = await AuthService.get<TokenInfo>(path, { headers });
      if (success) {
        if (!data?.success) return false;
        if (checkExpiry) return data.exp === undefined || data.exp * 1000 >= Date.now();
        this.tokenVerificationCache = { token, timestamp: Date.now() };
        return true;
      }
      if (!TRANSIENT.test(error)) return false;
    }
    return false;
  }

  async getTokenInfo(given?: string): Promise<TokenInfo | null> {
    const token = given ?? (await secureStorage.getToken());
    if (!token) return null;
    const headers = { Authorization: `Bearer ${token}` };
    const { data } = await AuthService.get<TokenInfo>(AUTH.TOKEN_INFO, { headers });
    return data?.success ? data : null;
  }

  /** Requests a mail with a reset link. */
  async requestPasswordReset(request: { email: string; userType: UserType }): Promise<PasswordResult> {
    const { email, userType } = request;
    if (!isValidEmail(email)) return { success: false, error: 'Please enter a valid email address' };
    const path = userType === 'sub' ? AUTH.SUB_PASSWORD_RESET(email) : AUTH.MAIN_PASSWORD_RESET(email);
    return AuthService.changePasswordAt(path, {}, email, 'Password reset link sent to your email');
  }

  /** Sets a new password with the token from a reset link. */
  async resetPassword(request: {
    email: string;
    newPassword: string;
    resetToken: string;
    userType: UserType;
  }): Promise<PasswordResult> {
    const { email, newPassword, resetToken, userType } = request;
    const { isValid, error } = this.validatePassword(newPassword);
    if (!isValid) return { success: false, error };
    const path = userType === 'sub' ? AUTH.SUB_PASSWORD_CHANGE : AUTH.MAIN_PASSWORD_CHANGE;
    const body = { userEmail: email, newPassword, resetToken };
    return AuthService.changePasswordAt(path, body, email, 'Password reset successfully');
  }

  /** Changes the signed-in user's password. The first argument only serves callers that name the user. */
  async changePassword(
    _user: unknown,
    passwords: { currentPassword: string; newPassword: string },
  ): Promise<PasswordResult> {
    const { isValid, error } = this.validatePassword(passwords.newPassword);
    if (!isValid) return { success: false, error };
    const user = await this.getCurrentUser();
    if (!user?.email) {
      return { success: false, error: 'User information not found. Please log in again.' };
    }
    const isBranch = (await secureStorage.getUserType()) === 'sub';
    const path = (isBranch ? AUTH.SUB_PASSWORD_CHANGE_AUTH : AUTH.MAIN_PASSWORD_CHANGE_AUTH)(user.email);
    return AuthService.changePasswordAt(path, passwords, user.email, 'Password changed successfully');
  }

  private static async changePasswordAt(
    path: string,
    body: object,
    email: string,
    done: string,
  ): Promise<PasswordResult> {
    const { data, ...result } = await AuthService.post<{ success?: boolean; message?: string }>(path, body);
    if (!result.success) return result;
    if (data?.success === false) return { success: false, error: refusalMessage(data) };
    return { success: true, data: { email }, message: data?.message || done };
  }

  async isSubLocationUser(): Promise<boolean> {
    return Boolean(await this.getSubLocationId());
  }

  async getSubLocationId(): Promise<Identifier | null> {
    return (await this.getCurrentUser())?.subLocationId || null;
  }

  async getTenantId(): Promise<Identifier | null> {
    return (await this.getCurrentUser())?.tenantId || null;
  }

  async refreshUserData(): Promise<TenantUser | null> {
    const token = await secureStorage.getToken();
    return token && (await this.verifyToken(token)) ? this.getCurrentUser() : null;
  }

  isValidEmail(text: string): boolean {
    return isValidEmail(text);
  }

  validatePassword(password: string): { isValid: boolean; error?: string } {
    if (!password) return { isValid: false, error: 'Password is required' };
    const rule = brokenPasswordRule(password);
    return rule ? { isValid: false, error: PASSWORD_TEXTS[rule] } : { isValid: true };
  }
}

export const authService = new AuthService();
