const phone: Record<'keychain' | 'plain', Record<string, string>> = { keychain: {}, plain: {} };
const locked = { keychain: false, plain: false };

jest.mock('expo-secure-store', () => ({
  getItemAsync: async (name: string) => phone.keychain[name] ?? null,
  setItemAsync: async (name: string, value: string) => {
    phone.keychain[name] = value;
  },
  deleteItemAsync: async (name: string) => {
    if (locked.keychain) throw new Error('The phone is locked');
    delete phone.keychain[name];
  },
}));
jest.mock('./keyValueStore', () => ({
  keyValueStore: {
    getItem: async (key: string) => {
      if (locked.plain) throw new Error('The phone is locked');
      return phone.plain[key] ?? null;
    },
    setItem: async (key: string, value: string) => {
      phone.plain[key] = value;
    },
  },
}));

/** The app's new process. */
function start(): typeof import('./credentials').credentials {
  jest.resetModules();
  return require('./credentials').credentials;
}

beforeEach(() => {
  Object.assign(phone, { keychain: { auth_token: 'former', saved_password: 'former' }, plain: {} });
  Object.assign(locked, { keychain: false, plain: false });
});

test('what the keychain kept of a deleted app is gone, and what is written since stays', async () => {
  const credentials = start();
  const read = await Promise.all([credentials.read('auth_token'), credentials.read('saved_password')]);
  expect(read).toEqual([null, null]);
  await credentials.write('auth_token', 'own');
  expect(await start().read('auth_token')).toBe('own');
});

test('a key-value store that can’t be read takes nothing away, also not once it can be', async () => {
  locked.plain = true;
  const credentials = start();
  expect(await credentials.read('auth_token')).toBe('former');
  locked.plain = false;
  await credentials.write('auth_token', 'own');
  expect(await credentials.read('auth_token')).toBe('own');
});

test('while the former entries can’t be removed they open nothing', async () => {
  locked.keychain = true;
  const credentials = start();
  await expect(credentials.read('auth_token')).rejects.toThrow('The phone is locked');
  locked.keychain = false;
  expect(await credentials.read('auth_token')).toBeNull();
});
