/*
 * Shows the level a layer needs, and whether the hero is below, at or above it. fillData is for
 * the player's own tree and fills again on TALENT_CHANGED; fillDataOther draws once from the
 * levels it is given.
 */
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { GTextField } from '../platform/toolkit/GTextField';
import { mgrRole } from '../role/mgrRole';
import { bound, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { effectiveLevelOf, levelOfLayer } from './RoleTalents';

/** The level that a layer of the tree asks for. */
@view
export class CustomTalentLevelItem extends bound(
  CustomComponentBase,
  'ui://panelTalent/CustomTalentLevelItem',
  {
    CC_labelLevel: GTextField,
    CC_stateCtrl: pages('cursor', 'unlock', 'lock'),
  },
) {
  fillData(layer: number): void {
    // Reads the levels at each call, so a later message does not repeat old ones.
    const fill = (): void => this.fillDataOther(layer, mgrRole.getAwakeningLevel(), mgrRole.getLevel());
    MsgHandler.registerListeners(this, { [MESSAGE.TALENT_CHANGED]: fill });
    fill();
  }

  @CustomComponentBase.requireResourceLoaded
  fillDataOther(layer: number, awakeningLevel: number, level: number): void {
    // At level 10, layer 3 gives 10 - 10 = 0, the cursor. At level 12 it gives -2, unlocked, while
    // layer 4 gives 3, locked, so no layer has the cursor.
    const ahead = levelOfLayer(layer) - effectiveLevelOf({ awakeningLevel, level });
    this.labelLevel.text = String(levelOfLayer(layer));
    this.stateCtrl.selectedPage = ahead > 0 ? 'lock' : ahead < 0 ? 'unlock' : 'cursor';
  }
}
