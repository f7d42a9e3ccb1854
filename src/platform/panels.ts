let turn = async () => {};
let watch = () => () => true;

/**
 * Sets what system panels wait for, such as the print dialog, the share sheet, pickers and permission
 * requests.
 *
 * @param watchUser returns a function that tells whether the user is still the same
 */
export function beforePanels(wait: () => Promise<void>, watchUser: typeof watch) {
  turn = wait;
  watch = watchUser;
}

/** Resolves when the next panel can open. */
export const panelTurn = () => turn();

/** For a panel that takes time to prepare and must not open for the next user. Call it before preparing. */
export const watchUser = () => watch();
