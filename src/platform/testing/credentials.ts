const entries = new Map<string, string>();
let tellTab = () => {};

export const credentials = {
  read: jest.fn(async (key: string) => entries.get(key) ?? null),
  write: jest.fn(async (key: string, value: string) => {
    entries.set(key, value);
  }),
  remove: jest.fn(async (key: string) => {
    entries.delete(key);
  }),
  async writeAll(values: Record<string, string>) {
    for (const [key, value] of Object.entries(values)) await credentials.write(key, value);
  },
  onTokenElsewhere(listener: () => void) {
    tellTab = listener;
  },
  clear: () => entries.clear(),
  /** Simulates that another browser tab has stored or removed a token. */
  changeElsewhere: () => tellTab(),
};
