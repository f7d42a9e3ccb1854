let loading: Promise<void> | undefined;

function addScript(address: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script');
    script.src = address;
    script.onload = () => resolve();
    script.onerror = () => {
      // The next screen tries anew.
      loading = undefined;
      script.remove();
      reject(new Error(`${address} could not be loaded`));
    };
    document.head.append(script);
  });
}

/** Fetches the script that `scripts/buildWeb.ts` took out of the page's start. Any other build has loaded it already. */
export async function loadSharedCode(): Promise<void> {
  const address = document.querySelector<HTMLMetaElement>('meta[name="shared-code"]')?.content;
  if (!address) return;
  loading ??= addScript(address);
  await loading;
}
