import type { Page } from '@playwright/test';

/**
 * Uses a form, or the screen if none is open, like an experienced user: 150 to 250 milliseconds between
 * presses, once the target has stopped moving, and 450 if both are in the same place. The page itself makes
 * the presses, since on a busy machine they would come too late from outside.
 *
 * @param steps the beginnings of the buttons' names, and search texts with a question mark before them
 * @returns the presses that hit something else
 */
export function workQuickly(page: Page, steps: string[]): Promise<string[]> {
  return page.evaluate(async (wanted) => {
    const wait = (time: number) => new Promise((resolve) => setTimeout(resolve, time));
    const nameOf = (control: Element) => control.getAttribute('aria-label') ?? '';
    const find = (name: string) => {
      const layer = [...document.querySelectorAll('[aria-modal]')].at(-1) ?? document;
      return [...layer.querySelectorAll<HTMLElement>('[role=button], input')].find(
        (control) => nameOf(control).startsWith(name) && control.ariaDisabled !== 'true',
      );
    };
    const placeOf = (control?: Element) => {
      const { x = 0, y = 0, width = 0, height = 0 } = control?.getBoundingClientRect() ?? {};
      return { x: x + width / 2, y: y + height / 2 };
    };

    async function atRest(name: string): Promise<HTMLElement> {
      for (let place = ''; ; ) {
        const control = find(name);
        control?.scrollIntoView({ block: 'nearest' });
        const next = control ? JSON.stringify(placeOf(control)) : '';
        if (control && next === place) return control;
        place = next;
        await wait(20);
      }
    }

    const missed: string[] = [];
    let last = { x: 0, y: 0, time: 0 };
    for (const step of wanted) {
      if (step.startsWith('?')) {
        const search = await atRest('Search products');
        search.focus();
        document.execCommand('insertText', false, step.slice(1));
        continue;
      }
      const { x, y } = placeOf(await atRest(step));
      const isSameSpot = Math.hypot(x - last.x, y - last.y) < 60 && !step.startsWith('Increase');
      const pause = 150 + Math.random() * 100;
      await wait(isSameSpot ? 450 : Math.max(0, last.time + pause - performance.now()));
      const met = document.elementFromPoint(x, y);
      if (!find(step)?.contains(met)) missed.push(step);
      last = { x, y, time: performance.now() };
      const at = { bubbles: true, cancelable: true, clientX: x, clientY: y, detail: 1 };
      for (const kind of ['pointerdown', 'click']) met?.dispatchEvent(new MouseEvent(kind, at));
    }
    return missed;
  }, steps);
}
