import { Share } from 'react-native';
import { panelTurn } from './panels';

export interface SharedText {
  title: string;
  message: string;
  /** The address that the message is about. Where the text can only be copied, this alone is. */
  url?: string;
}

/** Copied where a browser has no share sheet: the user should be told. */
export type ShareOutcome = 'offered' | 'copied';

/** Opens the share sheet for a text. Settles once the sheet has closed, whether or not anything was shared. */
export async function shareText({ title, message }: SharedText): Promise<ShareOutcome> {
  await panelTurn();
  await Share.share({ title, message }, { dialogTitle: title, subject: title });
  return 'offered';
}
