const APP = document.title;

/** One entry per open screen and sheet, the topmost last. */
const pages: { title: string }[] = [];

/** Sets the document title. Returns a function that restores the one below. */
export function namePage(title: string): () => void {
  const page = { title };
  pages.push(page);
  show();
  return () => {
    pages.splice(pages.indexOf(page), 1);
    show();
  };
}

function show() {
  const title = pages.at(-1)?.title ?? APP;
  document.title = title === APP ? APP : `${title} | ${APP}`;
}
