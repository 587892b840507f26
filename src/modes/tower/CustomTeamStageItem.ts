/*
 * Draws one floor of the tower list: whether it is selected, its state, its condition and its
 * rewards. The floor's data comes from the table and its progress from mgrTeamStage at each fill,
 * so the cell has to be filled again after either the selection or the record changes.
 */
import { db } from '../../config/db';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, listOf, own, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { CustomTeamStageSmallItem } from './CustomTeamStageSmallItem';
import { mgrTeamStage } from './mgrTeamStage';
import { floorText } from './towerRules';

/** One floor with its daily rewards, and the one for its first win. */
@view
export class CustomTeamStageItem extends bound(CustomComponentBase, 'ui://teamStage/CustomTeamStageItem', {
  CC_ctrlBSelect: pages(2),
  CC_ctrlState: pages('lock', 'pass', 'cur'),
  CC_labelCondition: GTextField,
  CC_labelLv: GTextField,
  CC_listReward: listOf(() => CustomTeamStageSmallItem),
  CC_nodeFirstReward: own(() => CustomTeamStageSmallItem),
}) {
  /**
   * PanelTeamStage reads these two fields from the tapped row, so both kinds of row must have
   * them.
   */
  level = 0;
  bTowerTop = false;

  @CustomComponentBase.requireResourceLoaded
  fillData(level: number, bTowerTop: boolean, selectedLevel: number): void {
    // Stored before the lookup, so a reused cell does not answer a tap with its former floor.
    Object.assign(this, { level, bTowerTop });
    const floor = db.get_from_team_stage_db(level);
    if (!floor) return;
    const bPassed = mgrTeamStage.isTodayPassed(level);
    this.ctrlBSelect.selectedIndex = Number(level === selectedLevel);
    // The lock comes first: a floor that is not open shows as locked even if the record has it as
    // passed today.
    this.ctrlState.selectedPage = !mgrTeamStage.isLevelUnlock(level) ? 'lock' : bPassed ? 'pass' : 'cur';
    this.labelLv.text = floorText(floor.level);
    this.labelCondition.text = floor.conditionDesc;
    this.listReward.fill(floor.rewards, (cell, reward) => cell.fillData(bPassed, ...reward));
    // Only the first entry is shown. Without one the node is hidden.
    const [first] = floor.firstRewards;
    this.nodeFirstReward.visible = !!first;
    if (first) this.nodeFirstReward.fillData(mgrTeamStage.isFirstPassed(level), ...first);
  }
}
