import { db } from '../../config/db';
import { mgrGame } from '../../login/mgrGame';
import { view } from '../../ui/view';
import { AdOfferBase, OFFER_BINDINGS } from './AdOfferBase';

@view('ui://game/PanelGameAutoSkill', OFFER_BINDINGS)
export class PanelGameAutoSkill extends AdOfferBase {
  protected readonly adEventId = db.AD_EVENT_DB_ID.reward_auto_rune_use;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.labelUsedCount.text = `${mgrGame.autoPropAdCount}/${mgrGame.FOREVER_AUTO_PROP_AD_COUNT}`;
  }

  protected countAd(done: (ok: boolean) => void): void {
    mgrGame.addAutoPropAdCount();
    done(true);
  }
}
