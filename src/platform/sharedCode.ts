/** Loads the chunk that lazily loaded screens share. On phones everything is in one bundle. */
export async function loadSharedCode(): Promise<void> {}

/** Only a browser's page can outlive a release. */
export async function reloadIfReplaced(_mayReload: () => Promise<boolean>): Promise<void> {}
