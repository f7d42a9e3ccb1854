import type { SharedText, ShareOutcome } from '../sharing';

export const shareText = jest.fn(async (_text: SharedText): Promise<ShareOutcome> => 'offered');
