import { range } from '../config/enumerations';
import { GComponent } from '../platform/toolkit/GComponent';
import { GImage } from '../platform/toolkit/GImage';
import { bound, view } from '../ui/view';
import { CustomTalentItem } from './CustomTalentItem';
import { CustomTalentLevelItem } from './CustomTalentLevelItem';
import { CustomTalentLine } from './CustomTalentLine';
import { DrawnTreeBase } from './DrawnTreeBase';
import { mgrTalent } from './mgrTalent';
import { effectiveLevelOf, LEVELS_PER_LAYER } from './RoleTalents';

/** The player's own tree. Its trunk lights up as his level rises. */
@view
export class CustomTalentMain extends bound(DrawnTreeBase, 'ui://panelTalent/CustomTalentMain', {
  CC_imageLine: GImage,
  CC_levelAnchor: GComponent,
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.buildUi();
  }

  private buildUi(): void {
    const { tree, view } = mgrTalent.talents;
    this.draw(tree, {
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
    });
    for (const layer of range(1, tree.layerCount))
      this.put(new CustomTalentLevelItem(), this.levelAnchor.x, this.yOfLayer(layer)).fillData(layer);

    const passed = Math.min(Math.floor(effectiveLevelOf(view) / LEVELS_PER_LAYER), tree.layerCount);
    this.imageLine.y = passed ? this.yOfLayer(passed) : this.height;
    this.imageLine.height = this.height - this.imageLine.y;
    this.cursorY = this.nodes[view.learned.at(-1) ?? '']?.y ?? this.yOfLayer(1);
  }
}
