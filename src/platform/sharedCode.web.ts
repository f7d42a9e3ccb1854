import { reloadUnasked } from './leaving.web';

let loading: Promise<void> | undefined;

function addScript(address: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script');
    script.src = address;
    script.onload = () => resolve();
    script.onerror = () => {
      // The next screen retries.
      loading = undefined;
      script.remove();
      reject(new Error(`${address} could not be loaded`));
    };
    document.head.append(script);
  });
}

/** Loads the script that `scripts/buildWeb.ts` has removed from the initial page, if it has. */
export async function loadSharedCode(): Promise<void> {
  const address = document.querySelector<HTMLMetaElement>('meta[name="shared-code"]')?.content;
  if (!address) return;
  loading ??= addScript(address);
  await loading;
}

/** After a release, the scripts that this page names may be gone. If there is a new page, only that one helps. */
export async function reloadIfReplaced(mayReload: () => Promise<boolean>): Promise<void> {
  const page = await (await fetch(location.href, { cache: 'reload' })).text();
  const scripts = page.match(/\/_expo\/[^"]+\.js/g) ?? [];
  const isNew = (script: string) => !document.querySelector(`[src="${script}"], [content="${script}"]`);
  if (scripts.some(isNew) && (await mayReload())) reloadUnasked();
}
