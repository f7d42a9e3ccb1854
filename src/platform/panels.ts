let turn = async () => {};
let hold = () => () => true;

/**
 * Names what each panel of the system waits for: the print dialog, the share sheet, a picker, a question for a right.
 *
 * @param holdUser answers a test for "whoever has asked is still there"
 */
export function beforePanels(wait: () => Promise<void>, holdUser: typeof hold) {
  turn = wait;
  hold = holdUser;
}

/** Settles when the next panel can be opened. */
export const panelTurn = () => turn();

/** For a panel that takes time to prepare and must not open for the next user. Call it before preparing. */
export const holdUser = () => hold();
