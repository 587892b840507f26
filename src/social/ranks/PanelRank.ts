/*
 * Holds the stage and power leaderboards in one dialog and switches between them. The buttons only
 * change the selected page of a controller, so neither leaderboard is built again by a switch. The
 * names passed to `pages` are the ones the click methods select.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { bound, own, pages, view } from '../../ui/view';
import { PageDialogBase } from '../../ui/views/PageDialogBase';
import { CustomPowerRank } from './CustomPowerRank';
import { CustomStageRank } from './CustomStageRank';

/** The leaderboards of the stages and of the fight power. Both pages load with it. */
@view
export class PanelRank extends bound(PageDialogBase, 'ui://stageRank/PanelRank', {
  CC_ctrlRankType: pages('stage', 'power'),
  CC_nodeStageRank: own(() => CustomStageRank),
  CC_nodePowerRank: own(() => CustomPowerRank),
  CC_buttonPageStage: [GButton, 'onClickStage'],
  CC_buttonPagePower: [GButton, 'onClickPower'],
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  override PANEL_NAME = '关卡排行榜界面';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Opens on the power page by the same path as a click on its button.
    this.onClickPower();
  }

  onClickStage(): void {
    this.ctrlRankType.selectedPage = 'stage';
  }

  onClickPower(): void {
    this.ctrlRankType.selectedPage = 'power';
  }
}
