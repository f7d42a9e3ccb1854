/** Only browsers ask before they close or reload the page. Returns a function that ends it. */
export function askBeforeLeaving(_isWorthIt?: () => boolean): () => void {
  return () => undefined;
}
