/*
 * Fills a podium step with a player: his head and name through the base class, then his title and
 * his dressed figure. The figure is created at the first fill and reused, so refreshing the list
 * only changes what it wears.
 */
import { db } from '../../config/db';
import { Figure } from '../../looks/Figure';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { pages, withChildren } from '../../ui/view';
import type { RankEntry } from './RankEntry';
import { RankItemBase } from './RankItemBase';
import { showRankFigure } from './rankLooks';

/** One of the first three, who stands on the podium under his title. */
export class RankTopItem extends withChildren(RankItemBase, {
  CC_ctrlLv: pages(3),
  CC_ctrlTitle: pages(2),
  CC_loaderTitle: GLoader,
  CC_nodeTitleEff: GComponent,
  CC_nodeRole: GComponent,
}) {
  private figure: Figure | undefined;

  @RankItemBase.requireResourceLoaded
  fillData(entry: RankEntry): void {
    const snapshot = this.showPlayer(entry);
    const title = snapshot.titleId ? db.get_from_title_db(snapshot.titleId) : null;
    // Pages count from zero, so rank "1" takes page 0; `RankPage` passes only ranks 1 to 3.
    this.ctrlLv.selectedIndex = Number(entry.rank) - 1;
    // Chosen by the row found and not by the id, since a snapshot may name a title that this
    // configuration lacks.
    this.ctrlTitle.selectedIndex = title ? 1 : 0;
    this.loaderTitle.url = title?.icon;
    mgrTip.showLocalEffect(title?.showEff, this.nodeTitleEff);
    this.figure ??= new Figure(this.nodeRole);
    showRankFigure(this.figure, snapshot);
  }
}
