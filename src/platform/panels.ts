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

/** Settles when a panel can come up. */
export const panelTurn = () => turn();

/** For a panel that takes a while to prepare: it must not come up for the next user. Call it before that begins. */
export const holdUser = () => hold();
