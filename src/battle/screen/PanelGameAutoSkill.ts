/*
 * Offers an ad and shows how many ads have been counted towards FOREVER_AUTO_PROP_AD_COUNT.
 */
import { db } from '../../config/db';
import { FOREVER_AUTO_PROP_AD_COUNT, mgrGame } from '../../login/mgrGame';
import { bound, view } from '../../ui/view';
import { AdOfferBase, type AdOfferContext } from './AdOfferBase';

declare module '../../ui/view' {
  interface Contexts {
    PanelGameAutoSkill: AdOfferContext;
  }
}

@view
export class PanelGameAutoSkill extends bound(AdOfferBase, 'ui://game/PanelGameAutoSkill') {
  protected readonly adEventId = db.AD_EVENT_DB_ID.reward_auto_rune_use;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.labelUsedCount.text = `${mgrGame.autoPropAdCount}/${FOREVER_AUTO_PROP_AD_COUNT}`;
  }

  /**
   * The counter takes no callback, so done hears true at once, straight after the count has been
   * raised.
   */
  protected countAd(done: (ok: boolean) => void): void {
    mgrGame.addAutoPropAdCount();
    done(true);
  }
}
