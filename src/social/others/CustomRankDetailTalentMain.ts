/*
 * Draws another player's talent tree through the drawing of `RoleTreeBase`, handing it the
 * measures and three factories for lines, nodes and level marks. The factories use the
 * `fillDataOther` variants, which get the levels and learned talents from the snapshot as
 * arguments.
 */
import { CustomTalentItem } from '../../talents/CustomTalentItem';
import { CustomTalentLevelItem } from '../../talents/CustomTalentLevelItem';
import { CustomTalentLine } from '../../talents/CustomTalentLine';
import { RoleTreeBase } from '../../talents/RoleTreeBase';
import { bound, view } from '../../ui/view';
import type { RankSnapshot } from '../ranks/RankEntry';

/**
 * Used for the nodes and the margin, which becomes 180 × 0.7 = 126. The layer gap is given as a
 * final value and is not multiplied.
 */
const SCALE = 0.7;

/** Another player's tree, smaller than the player's own. */
@view
export class CustomRankDetailTalentMain extends bound(
  RoleTreeBase,
  'ui://rankDetail/CustomRankDetailTalentMain',
) {
  @RoleTreeBase.requireResourceLoaded
  fillData({ awakeningLevel, roleLevel: level, learnedTalentIds: learned }: RankSnapshot): void {
    this.drawFor(
      { awakeningLevel, level, learned },
      {
        layerGap: 133,
        margin: 180 * SCALE,
        bJoinMiddle: true,
        lineOf(from, to, length) {
          const line = new CustomTalentLine();
          line.fillDataOther(from, to, length, learned);
          return line;
        },
        // Only the nodes are scaled here; lines take their length from the caller, and marks keep
        // their size.
        nodeOf(id) {
          const node = new CustomTalentItem();
          node.setScale(SCALE, SCALE);
          node.fillDataOther(id, awakeningLevel, level, learned);
          return node;
        },
        markOf(layer) {
          const mark = new CustomTalentLevelItem();
          mark.fillDataOther(layer, awakeningLevel, level);
          return mark;
        },
      },
    );
  }
}
