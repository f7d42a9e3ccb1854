let isAgreed = false;

/**
 * Makes the browser ask before the page is closed or reloaded. Returns a function that ends it.
 *
 * @param isWorthIt decides at that moment
 */
export function askBeforeLeaving(isWorthIt = () => true): () => void {
  const ask = (event: BeforeUnloadEvent) => {
    if (!isAgreed && isWorthIt()) event.preventDefault();
  };
  window.addEventListener('beforeunload', ask);
  return () => window.removeEventListener('beforeunload', ask);
}

/** The user has just agreed to it, so the browser doesn't ask again. */
export function reloadUnasked() {
  isAgreed = true;
  location.reload();
}
