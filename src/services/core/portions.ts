/** Browsers send six requests at a time. The others wait in their queue, where their own time runs out. */
const AT_ONCE = 5;

/** The parts of a list to ask for one after the other, if each of its items takes a request. */
export const portionsOf = <Item>(items: readonly Item[]): Item[][] =>
  Array.from({ length: Math.ceil(items.length / AT_ONCE) }, (_, part) =>
    items.slice(part * AT_ONCE, (part + 1) * AT_ONCE),
  );
