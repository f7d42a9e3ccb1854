export const sound = {
  prepare: jest.fn(async () => undefined),
  play: jest.fn(async (_source: number) => undefined),
  vibrate: jest.fn(),
};
