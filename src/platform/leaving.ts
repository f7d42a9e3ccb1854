/** Has a browser ask before its page is closed or loaded anew; a phone's app has no such page. Returns a function that ends it. */
export function askBeforeLeaving(): () => void {
  return () => undefined;
}
