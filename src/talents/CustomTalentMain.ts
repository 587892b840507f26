/*
 * Draws the player's tree once, when its resources have loaded, from lines, talents and level
 * marks that are filled before they are handed over. Later changes reach these children through
 * TALENT_CHANGED, not by drawing again.
 */
import { bound, view } from '../ui/view';
import { CustomTalentItem } from './CustomTalentItem';
import { CustomTalentLevelItem } from './CustomTalentLevelItem';
import { CustomTalentLine } from './CustomTalentLine';
import { mgrTalent } from './mgrTalent';
import { RoleTreeBase } from './RoleTreeBase';

/** The player's own tree. */
@view
export class CustomTalentMain extends bound(RoleTreeBase, 'ui://panelTalent/CustomTalentMain') {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // No margin is given, so 180 applies: seven layers make a height of 2 * 180 + 6 * 190 = 1500.
    this.drawFor(mgrTalent.talents.view, {
      layerGap: 190,
      bJoinMiddle: false,
      lineOf(from, to, length) {
        const line = new CustomTalentLine();
        line.fillData(from, to, length);
        return line;
      },
      nodeOf(id) {
        const node = new CustomTalentItem();
        node.fillData(id);
        return node;
      },
      markOf(layer) {
        const mark = new CustomTalentLevelItem();
        mark.fillData(layer);
        return mark;
      },
    });
  }
}
