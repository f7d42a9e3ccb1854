/** Fetches the code that the screens loaded on demand have in common. A phone's bundle is one file, and holds it. */
export async function loadSharedCode(): Promise<void> {}
