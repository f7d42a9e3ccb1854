/** Has a browser ask before its page is closed or loaded anew; a phone's app has no such page. Answers how to end that. */
export function askBeforeLeaving(): () => void {
  return () => undefined;
}
