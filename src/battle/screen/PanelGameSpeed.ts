/*
 * Offers an ad for a faster game and shows the progress towards the next of two levels, which
 * share one running ad count.
 */
import { db } from '../../config/db';
import {
  FOREVER_UPPER_SPEED_LEVEL2_AD_COUNT,
  FOREVER_UPPER_SPEED_LEVEL3_AD_COUNT,
  mgrGame,
} from '../../login/mgrGame';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { AdOfferBase, type AdOfferContext } from './AdOfferBase';

declare module '../../ui/view' {
  interface Contexts {
    PanelGameSpeed: AdOfferContext;
  }
}

@view
export class PanelGameSpeed extends bound(AdOfferBase, 'ui://game/PanelGameSpeed', {
  CC_labelSpeed: GTextField,
}) {
  protected readonly adEventId = db.AD_EVENT_DB_ID.reward_up_game_speed;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const [level2, level3] = [FOREVER_UPPER_SPEED_LEVEL2_AD_COUNT, FOREVER_UPPER_SPEED_LEVEL3_AD_COUNT];
    const count = mgrGame.getGameSpeedAdCount();
    // The count starts again from zero on the label at the second level: with exactly level2 ads
    // it reads 0 of level3 - level2, and the speed offered rises from 1.5 to 2.
    const [from, to, speed] = count >= level2 ? [level2, level3, 2] : [0, level2, 1.5];
    this.labelUsedCount.text = `${count - from}/${to - from}`;
    this.labelSpeed.text = `获取5分钟${speed}倍速`;
  }

  protected countAd(done: (ok: boolean) => void): void {
    // Here mgrGame is handed done and decides when, and with what result, to call it.
    mgrGame.addGameSpeedAdCount(done);
  }
}
