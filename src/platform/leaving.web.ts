let reasons = 0;
const ask = (event: BeforeUnloadEvent) => event.preventDefault();

/** Makes the browser ask before the page is closed or reloaded. Returns a function that ends it. */
export function askBeforeLeaving(): () => void {
  reasons += 1;
  window.addEventListener('beforeunload', ask);
  return () => {
    reasons -= 1;
    if (reasons === 0) window.removeEventListener('beforeunload', ask);
  };
}
