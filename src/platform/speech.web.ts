/** A browser's screen reader goes by the roles of what appears in the page. */
export function announce(_text: string) {}
