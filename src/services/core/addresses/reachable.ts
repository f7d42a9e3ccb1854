/** The address at which the app reaches a URL. Only browsers need another one. */
export const reachable = (url: string) => url;
