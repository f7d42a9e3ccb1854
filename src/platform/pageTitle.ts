/** Does nothing on phones: only browser pages have a title. */
export function namePage(_title: string): () => void {
  return () => {};
}
