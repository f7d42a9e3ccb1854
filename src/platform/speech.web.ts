/** A browser's screen reader goes by the roles of what appears in the page. */
export function announce(_text: string) {}

/** It goes on from the focus, which the layers of a browser move by themselves. */
export function readFrom(_place: unknown) {}
