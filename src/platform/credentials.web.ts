import type { CredentialName } from './credentials';

/**
 * Browsers encrypt the values with a non-extractable key in IndexedDB. Without a secure context, such as http
 * on another machine, there is no cryptography: the values are then only in memory, and a reload signs out.
 */
const memory = new Map<string, string>();
const canEncrypt =
  typeof indexedDB !== 'undefined' && typeof crypto !== 'undefined' && crypto.subtle !== undefined;

interface Sealed {
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
}

const ENCRYPTION_KEY = 'key';

let opened: Promise<IDBDatabase> | null = null;
/** The next access reopens the database. */
const forget = () => {
  opened = null;
};

function openDatabase(): Promise<IDBDatabase> {
  opened ??= new Promise((resolve, reject) => {
    const request = indexedDB.open('credentials', 1);
    request.onupgradeneeded = () => request.result.createObjectStore('entries');
    request.onsuccess = () => {
      // The browser may close it at any time, such as when the user empties its storage.
      request.result.onclose = forget;
      resolve(request.result);
    };
    request.onerror = () => reject(request.error);
  });
  opened.catch(forget);
  return opened;
}

async function run<T>(
  mode: IDBTransactionMode,
  work: (entries: IDBObjectStore) => IDBRequest<T>,
): Promise<T> {
  const database = await openDatabase();
  const transaction = database.transaction('entries', mode);
  // Safari keeps a page that was left, for Back, and its unfinished transaction would block all other pages.
  const abort = () => transaction.abort();
  window.addEventListener('pagehide', abort);
  try {
    return await new Promise((resolve, reject) => {
      const request = work(transaction.objectStore('entries'));
      transaction.oncomplete = () => resolve(request.result);
      transaction.onerror = () => reject(transaction.error);
      transaction.onabort = () => reject(transaction.error);
    });
  } finally {
    window.removeEventListener('pagehide', abort);
  }
}

async function encryptionKey(): Promise<CryptoKey> {
  const stored = await run<CryptoKey | undefined>('readonly', (entries) => entries.get(ENCRYPTION_KEY));
  if (stored) return stored;
  const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  // Another tab may have been faster: its key stays, or whatever it has encrypted would be lost.
  await run('readwrite', (entries) => entries.add(fresh, ENCRYPTION_KEY)).catch(() => undefined);
  return (await run<CryptoKey | undefined>('readonly', (entries) => entries.get(ENCRYPTION_KEY))) ?? fresh;
}

const encrypted = {
  async read(name: CredentialName): Promise<string | null> {
    const sealed = await run<Sealed | undefined>('readonly', (entries) => entries.get(`value:${name}`));
    if (!sealed) return null;
    const key = await encryptionKey();
    const plain = await crypto.subtle.decrypt({ name: 'AES-GCM', iv: sealed.iv }, key, sealed.data);
    return new TextDecoder().decode(plain);
  },
  async write(name: CredentialName, value: string): Promise<void> {
    const key = await encryptionKey();
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(value));
    await run('readwrite', (entries) => entries.put({ iv, data } satisfies Sealed, `value:${name}`));
  },
  async remove(name: CredentialName): Promise<void> {
    await run('readwrite', (entries) => entries.delete(`value:${name}`));
  },
};

const inMemory = {
  read: async (name: CredentialName) => memory.get(name) ?? null,
  write: async (name: CredentialName, value: string) => {
    memory.set(name, value);
  },
  remove: async (name: CredentialName) => {
    memory.delete(name);
  },
};

export const credentials = canEncrypt ? encrypted : inMemory;
