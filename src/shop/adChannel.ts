import { mgrAccount } from '../login/mgrAccount';
import { pages } from '../ui/view';

/** A controller that words an offer for ads, or for the edition that has none. */
export const AD_CHANNEL = pages('default', 'taptap');

export function adChannelPage(): 'default' | 'taptap' {
  return mgrAccount.isNoAd() ? 'taptap' : 'default';
}
