/** Only browsers ask before they close or reload the page. Returns a function that ends it. */
export function askBeforeLeaving(): () => void {
  return () => undefined;
}
