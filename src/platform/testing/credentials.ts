const entries = new Map<string, string>();

export const credentials = {
  read: jest.fn(async (key: string) => entries.get(key) ?? null),
  write: jest.fn(async (key: string, value: string) => {
    entries.set(key, value);
  }),
  remove: jest.fn(async (key: string) => {
    entries.delete(key);
  }),
  clear: () => entries.clear(),
};
