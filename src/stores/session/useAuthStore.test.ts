import { waitFor } from '@testing-library/react-native';
import { credentials } from '@/platform/testing/credentials';
import { keyValueStore } from '@/platform/testing/keyValueStore';
import { API_CONFIG } from '@/services/core/addresses/endpoints';
import { read } from '@/services/core/client';
import { secureStorage, UNREADABLE } from '@/services/core/secureStorage';
import { createFeatureStore } from '@/stores/core/featureStore';
import { onSessionEnd } from '@/utils/sessionScope';
import { type TestBusiness, testing, userOf } from '../../../local-service/testing/testing';
import { useAuthStore } from './useAuthStore';

const service = testing(API_CONFIG.BASE_URL);
const session = () => useAuthStore.getState();
const EXPIRED = 'Your session has expired. Please log in again.';
const NOBODY = { user: null, tenant: null, token: null, isAuthenticated: false, isLoading: false };

let business: TestBusiness;

beforeAll(async () => {
  business = await service.createBusiness();
});

afterEach(async () => {
  await session().logout();
  credentials.clear();
});

/** The app after a restart: only the stored data is left. */
async function restart() {
  const snapshot = JSON.parse((await keyValueStore.getItem('auth-storage')) ?? '{}');
  useAuthStore.setState({ ...NOBODY, ...snapshot, token: null, isInitialized: false });
  await session().checkAuth();
}

async function storedOnPhone() {
  const secure = await Promise.all(
    ['auth_token', 'auth_user', 'user_type', 'last_login'].map(credentials.read),
  );
  return { secure: secure.filter(Boolean), plain: await keyValueStore.getItem('auth-storage') };
}

const signIn = (user = userOf(business, 'admin')) => session().login(user.email, user.password);

test.each(['main', 'branch'] as const)(
  'a user of the %s location signs in and stays so after a restart',
  async (where) => {
    await signIn(userOf(business, 'manager', where));
    const isSubLocationUser = where === 'branch';
    expect(session()).toMatchObject({
      ...{ isAuthenticated: true, isSubLocationUser },
      userType: where === 'main' ? 'main' : 'sub',
    });
    expect(session().tenant).toMatchObject({
      tenantType: where === 'main' ? 'Main' : 'Branch',
      currency: business.tenant.currency,
    });
    const { plain } = await storedOnPhone();
    expect(plain).not.toContain(session().token);
    expect(plain).not.toContain('isSubLocationUser');

    const { token } = session();
    await restart();
    expect(session()).toMatchObject({ isAuthenticated: true, isSubLocationUser, token, error: null });
  },
);

test.each([
  ['a wrong password', {}, 'Invalid email or password'],
  ['a refusal with a reason', { status: 404, body: { message: 'Tenant not found' } }, 'Tenant not found'],
  ['a broken service', { status: 500, body: { message: 'x' } }, 'Server error. Please try again later.'],
  ['a refusal with status 200', { status: 200, body: { success: false, message: 'Closed' } }, 'Closed'],
  ['a refusal without a word', { status: 418, body: {} }, 'Authentication failed'],
])('%s keeps the user out, with the reason', async (_case, refusal, text) => {
  const user = userOf(business, 'admin');
  if ('status' in refusal) {
    await service.addFault({ email: user.email, kind: 'refuse', path: 'login', ...refusal } as never);
  }
  await expect(session().login(user.email, 'status' in refusal ? user.password : 'nonsense')).rejects.toThrow(
    text,
  );
  expect(session()).toMatchObject({ ...NOBODY, error: text, isInitialized: true });
});

test('a sign-in that fails half-way leaves nothing that opens the session at the next start', async () => {
  const user = userOf(business, 'admin');
  await service.addFault({ tenantId: business.tenantId, kind: 'refuse', path: 'verify-token', status: 401 });
  await expect(signIn(user)).rejects.toThrow('Session verification failed. Please try again.');
  expect((await storedOnPhone()).secure).toEqual([]);
  await restart();
  expect(session()).toMatchObject(NOBODY);
});

test('nothing of the user is left after a sign-out, however it went', async () => {
  const useNotes = createFeatureStore<{ notes: string[]; add: (note: string) => void }>((set) => ({
    notes: [],
    add: (note) => set(({ notes }) => ({ notes: [...notes, note] })),
  }));
  await signIn();
  useNotes.getState().add('secret');
  await service.addFault({ tenantId: business.tenantId, kind: 'lost before', path: 'logout' });
  credentials.remove.mockRejectedValueOnce(new Error('The phone refuses'));

  await session().logout();
  expect(session()).toMatchObject(NOBODY);
  expect(useNotes.getState().notes).toEqual([]);
  const { secure, plain } = await storedOnPhone();
  expect(secure).toEqual([]);
  expect(plain).not.toContain(userOf(business, 'admin').email);
  await restart();
  expect(session()).toMatchObject(NOBODY);
});

test('a late answer never reaches the next session', async () => {
  let answer: (note: string) => void = () => undefined;
  const useNotes = createFeatureStore<{ note: string; load: () => Promise<void> }>((set, _get, run) => ({
    note: '',
    load: () =>
      run.load({
        slot: 'note',
        request: () => new Promise<string>((resolve) => (answer = resolve)),
        receive: (note) => set({ note }),
      }),
  }));
  await signIn();
  const loading = useNotes.getState().load();
  await session().logout();
  await signIn(userOf(business, 'attendant'));
  answer('of the administrator');
  await loading;
  expect(useNotes.getState()).toMatchObject({ note: '', loading: false });
});

test('what another user left behind on the phone never reaches this one', async () => {
  const other = await service.createBusiness({ branch: false });
  await signIn(userOf(other, 'admin'));
  const leftOver = { ...session() };
  await signIn();
  useAuthStore.setState({ user: leftOver.user, tenant: leftOver.tenant });
  await session().checkAuth();
  expect(session().tenant?.id).toBe(business.tenantId);
});

test('a look into the phone’s store that fails once does nothing, and one that fails twice signs nobody out', async () => {
  await signIn();
  const { token } = session();
  credentials.read.mockRejectedValueOnce(new Error('The phone refuses'));
  await restart();
  expect(session()).toMatchObject({ isAuthenticated: true, token });

  const read = credentials.read.getMockImplementation();
  credentials.read.mockRejectedValue(new Error('The phone refuses'));
  await restart();
  expect(session()).toMatchObject({ isInitialized: false, isLoading: false, error: UNREADABLE });

  credentials.read.mockImplementation(read);
  await session().checkAuth();
  expect(session()).toMatchObject({ isAuthenticated: true, token, error: null });
});

test('a session that ends or opens in another tab does so here', async () => {
  await signIn();
  const opened = (await storedOnPhone()).plain ?? '';
  const { token } = session();
  credentials.clear();
  credentials.changeElsewhere();
  await waitFor(() => expect(session()).toMatchObject(NOBODY));

  await secureStorage.setToken(token ?? '');
  await secureStorage.setUser(JSON.parse(opened).user);
  credentials.changeElsewhere();
  await waitFor(() => expect(session()).toMatchObject({ isAuthenticated: true, token }));

  const read = credentials.read.getMockImplementation();
  credentials.read.mockRejectedValue(new Error('The browser refuses'));
  credentials.changeElsewhere();
  await waitFor(() =>
    expect(session()).toMatchObject({ ...NOBODY, isInitialized: false, error: UNREADABLE }),
  );
  credentials.read.mockImplementation(read);
});

test('the same user is expected back, unless they have signed out in this tab', async () => {
  const ends: boolean[] = [];
  const stop = onSessionEnd(({ from, isExpectedBack }) => from && ends.push(isExpectedBack));
  await signIn();
  credentials.clear();
  credentials.changeElsewhere();
  await waitFor(() => expect(session()).toMatchObject(NOBODY));
  await signIn();
  await session().logout();
  expect(ends).toEqual([true, false]);
  stop();
});

test.each([
  ['former token', () => session().checkAuth()],
  ['new sign-in', () => expect(signIn()).rejects.toThrow('Session verification failed')],
])(
  'a %s that is refused late leaves the session that another tab has opened since',
  async (_case, beRefused) => {
    await signIn();
    const { token, verifyToken } = session();
    await secureStorage.setToken('former');
    useAuthStore.setState({
      ...NOBODY,
      async verifyToken() {
        await secureStorage.setToken(token ?? '');
        return 'invalid';
      },
    });
    await beRefused();
    useAuthStore.setState({ verifyToken });
    expect(await secureStorage.getToken()).toBe(token);
    expect(await secureStorage.getUser()).not.toBeNull();
  },
);

test('a sign-in that is refused here leaves the one of another tab alone, and follows it', async () => {
  await signIn();
  const { token } = session();
  useAuthStore.setState({ ...NOBODY });

  const { email } = userOf(business, 'attendant');
  const refused = session().login(email, 'nonsense');
  credentials.changeElsewhere();
  await expect(refused).rejects.toThrow('Invalid email or password');
  await waitFor(() => expect(session()).toMatchObject({ isAuthenticated: true, token }));
});

describe('a start after more than a day', () => {
  const aDayLater = () => useAuthStore.setState({ lastVerifiedAt: Date.now() - 86_400_000 });

  test.each([401, 403])('signs out, with the reason, when the service answers %i', async (status) => {
    await signIn();
    aDayLater();
    await service.addFault({ tenantId: business.tenantId, kind: 'refuse', path: 'verify-token', status });
    await restart();
    expect(session()).toMatchObject({ ...NOBODY, error: EXPIRED });
    expect((await storedOnPhone()).secure).toEqual([]);
  });

  test.each([408, 429, 503])('keeps the session when the service answers %i', async (status) => {
    await signIn();
    aDayLater();
    await service.addFault({ tenantId: business.tenantId, kind: 'refuse', path: 'verify-token', status });
    await restart();
    expect(session()).toMatchObject({ isAuthenticated: true, error: 'offline' });
  });

  test.each([
    ['can’t be had', { kind: 'lost before' }],
    ['is nonsense', { kind: 'refuse', status: 200, body: {} }],
  ] as const)('keeps the last record of the business when a new one %s', async (_case, fault) => {
    await signIn();
    aDayLater();
    const { tenant } = session();
    await service.addFault({
      tenantId: business.tenantId,
      path: `tenants/${business.tenantId}$`,
      ...fault,
    });
    await restart();
    expect(session().tenant).toEqual(tenant);
  });
});

test('a token that ends while the app is open signs out, with the reason', async () => {
  await signIn();
  await service.endSessions(userOf(business, 'admin').email);
  const path = API_CONFIG.ENDPOINTS.TENANT.GET_MAIN(business.tenantId);
  await expect(read(path, { fallback: 'Failed' })).rejects.toThrow();
  while (session().isAuthenticated) await new Promise((resolve) => setTimeout(resolve, 10));
  expect(session()).toMatchObject({ ...NOBODY, error: EXPIRED });
});

test('a sign-out over a token that has ended is over once, when the service has answered', async () => {
  await signIn();
  await service.endSessions(userOf(business, 'admin').email);
  const path = API_CONFIG.ENDPOINTS.TENANT.GET_MAIN(business.tenantId);
  await expect(read(path, { fallback: 'Failed' })).rejects.toThrow();

  const send = globalThis.fetch;
  const fetched = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, request) => {
    if (String(address).endsWith('/logout')) await new Promise((resolve) => setTimeout(resolve, 300));
    return send(address, request);
  });
  const ends: unknown[] = [];
  const stop = useAuthStore.subscribe((now, before) => before.user && !now.user && ends.push(now.error));
  await session().logout();
  expect(ends).toEqual([null]);
  stop();
  fetched.mockRestore();
});
