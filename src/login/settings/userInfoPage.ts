import { CHANNEL_ID } from '../../config/Const';
import { mgrAccount } from '../mgrAccount';

const PAGES: Readonly<Record<number, number>> = { [CHANNEL_ID.TOUTIA]: 1, [CHANNEL_ID.WECHAT]: 2 };

/** The look of the button that asks for the player's name and picture; 0 on a channel that does not tell them. */
export function getUserInfoPage(): number {
  return PAGES[mgrAccount.getChannelId()] ?? 0;
}
