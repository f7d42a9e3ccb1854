/** What was pressed, by finger or by key. */
export type Control = Element;

export function controlOf(target: unknown): Control {
  if (!(target instanceof Element)) return document.body;
  return target.closest('[tabindex], a, button, input, textarea') ?? target;
}

export const nameOf = (control: Control) => control.getAttribute('aria-label') ?? control.textContent;
