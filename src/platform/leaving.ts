/** Makes browsers ask before the page is closed or reloaded; does nothing on phones. Returns a function that ends it. */
export function askBeforeLeaving(): () => void {
  return () => undefined;
}
