/*
 * Shows another player's talent tree with the name and description of one talent below it.
 * `fillData` only stores the snapshot, and `update` draws it once the list has its row. From then
 * on a CLICK_TALENT message selects a talent, and `select` answers with REFRESH_TALENT_OTHER.
 */
import { db } from '../../config/db';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTalent } from '../../talents/mgrTalent';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, listOf, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import type { RankSnapshot } from '../ranks/RankEntry';
import { CustomRankDetailTalentMain } from './CustomRankDetailTalentMain';

/** Another player's talent tree, and below it the talent that is selected. */
@view
export class CustomRankDetailTalentPage extends bound(
  CustomComponentBase,
  'ui://rankDetail/CustomRankDetailTalentPage',
  {
    CC_listTalent: listOf(() => CustomRankDetailTalentMain),
    CC_laberTalentName: GTextField,
    CC_laberTalentDes: GRichTextField,
  },
) {
  /** Waits until the list has made the tree, which is its only row. */
  private waiting: RankSnapshot | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(snapshot: RankSnapshot): void {
    this.waiting = snapshot;
    // Registered at filling, so clicks are heard from then on.
    MsgHandler.registerListeners(this, { [MESSAGE.CLICK_TALENT]: (id) => this.select(id) });
  }

  override update(): void {
    const snapshot = this.waiting;
    // With nothing waiting this is undefined too, which makes every later update return at once.
    const tree = snapshot && this.listTalent.rowOf<CustomRankDetailTalentMain>(0);
    if (!tree) return;
    // Cleared so that the tree is drawn once for each filling and not on every update.
    this.waiting = undefined;
    tree.fillData(snapshot);
    tree.scrollToCursor(this.listTalent);
    // No click has happened yet, so the first selection is made here, after the tree exists to
    // react to it.
    this.select(mgrTalent.getCursorTalentIdOther(snapshot.learnedTalentIds) ?? '');
  }

  /**
   * An id without a row blanks both texts, and the message is still sent.
   */
  private select(talentId: string): void {
    const talent = db.get_from_talent_db(talentId, true);
    this.laberTalentName.text = talent?.name ?? '';
    this.laberTalentDes.text = talent?.desc ?? '';
    MsgHandler.sendMsg(MESSAGE.REFRESH_TALENT_OTHER, { talentId });
  }
}
