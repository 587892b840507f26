/*
 * Draws the row above the highest floor, with the same fields and fill arguments as a floor's row,
 * so that one list can hold both.
 */
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { mgrTeamStage } from './mgrTeamStage';

/** The tower's roof, which is lit once the highest floor is open. */
@view
export class CustomTeamStageTopItem extends bound(
  CustomComponentBase,
  'ui://teamStage/CustomTeamStageTopItem',
  {
    CC_ctrlBPass: pages(2),
  },
) {
  level = 0;
  bTowerTop = true;

  @CustomComponentBase.requireResourceLoaded
  fillData(level: number, bTowerTop: boolean, _selectedLevel: number): void {
    // The level is that of the highest floor, not one of its own. The flag is what tells the two
    // rows apart.
    Object.assign(this, { level, bTowerTop });
    this.ctrlBPass.selectedIndex = Number(mgrTeamStage.isLevelUnlock(level));
  }
}
