let turn = async () => {};

/** Names what each panel of the system waits for: the print dialog, the share sheet, a picker, a question for a right. */
export function beforePanels(wait: () => Promise<void>) {
  turn = wait;
}

/** Settles when a panel can come up. */
export const panelTurn = () => turn();
