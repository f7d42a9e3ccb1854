/**
 * Makes the browser ask before the page is closed or reloaded. Returns a function that ends it.
 *
 * @param isWorthIt decides at that moment
 */
export function askBeforeLeaving(isWorthIt = () => true): () => void {
  const ask = (event: BeforeUnloadEvent) => {
    if (isWorthIt()) event.preventDefault();
  };
  window.addEventListener('beforeunload', ask);
  return () => window.removeEventListener('beforeunload', ask);
}
