/*
 * Fills one leaderboard row with the player, the place and the medal, and sets the controllers
 * that tell the player's own row and the bottom row from the others. Subclasses supply the layout
 * and can override how the score is shown.
 */
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { pages, withChildren } from '../../ui/view';
import type { RankEntry } from './RankEntry';
import { RankItemBase } from './RankItemBase';
import { medalPageOf } from './rankLooks';

/** A row of a leaderboard's list, or the player's own below it. */
export class RankBottomItem extends withChildren(RankItemBase, {
  CC_ctrlLv: pages(4),
  CC_ctrlBMy: pages(2),
  CC_ctrlBBottom: pages(2),
  CC_ctrlHaveHead: pages(2),
  CC_labelRank: GTextField,
  CC_loaderHead: GLoader,
  CC_loaderKuang: GLoader,
  CC_nodeKuangEff: GComponent,
}) {
  @RankItemBase.requireResourceLoaded
  fillData(entry: RankEntry, bBottom: boolean, bMy: boolean): void {
    // The rank arrives as text. "12" shows as 12, while "0" or a text that is no number fails the
    // test for a place above 0 and shows the unranked label.
    const place = Number(entry.rank);
    this.showPlayer(entry);
    this.ctrlLv.selectedIndex = medalPageOf(place);
    this.labelRank.text = place > 0 ? entry.rank : '未上榜';
    // False selects page 0 and true page 1.
    this.ctrlBMy.selectedIndex = Number(bMy);
    this.ctrlBBottom.selectedIndex = Number(bBottom);
  }
}
