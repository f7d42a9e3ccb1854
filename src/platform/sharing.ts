import { Share } from 'react-native';
import { panelTurn } from './panels';

export interface SharedText {
  title: string;
  message: string;
  /** The URL that the message is about. If the text can only be copied, only this is. */
  url?: string;
}

/** "copied" if the browser has no share sheet: the user should be told. */
export type ShareOutcome = 'offered' | 'copied';

/** Opens the share sheet for a text. Resolves when it is closed, whether or not anything was shared. */
export async function shareText({ title, message }: SharedText): Promise<ShareOutcome> {
  await panelTurn();
  await Share.share({ title, message }, { dialogTitle: title, subject: title });
  return 'offered';
}
