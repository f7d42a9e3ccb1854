/** Loads the chunk that lazily loaded screens share. On phones everything is in one bundle. */
export async function loadSharedCode(): Promise<void> {}
