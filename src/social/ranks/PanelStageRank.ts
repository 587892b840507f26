import { GButton } from '../../platform/toolkit/GButton';
import { bound, pages, view } from '../../ui/view';
import { PageBase } from '../../ui/views/PageBase';

/** The stage leaderboard on a screen of its own, whose layout holds the same page as `PanelRank`. */
@view
export class PanelStageRank extends bound(PageBase, 'ui://stageRank/PanelStageRank', {
  CC_ctrlRankType: pages(1),
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  override PANEL_NAME = '关卡排行榜界面';
}
