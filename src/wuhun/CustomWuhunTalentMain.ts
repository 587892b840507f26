/*
 * Draws the talent tree of the soul whose talent panel is open, one line or node object at a time.
 * The soul is read through PanelWuhunTalent.instance, so that field must be set before
 * MSG_WUHUN_TALENT_FINISHED is sent; without it the message draws nothing.
 */
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { DrawnTreeBase } from '../talents/DrawnTreeBase';
import { bound, view } from '../ui/view';
import { CustomWuhunTalentItem } from './CustomWuhunTalentItem';
import { CustomWuhunTalentLine } from './CustomWuhunTalentLine';
import { mgrWuhun } from './mgrWuhun';
import { PanelWuhunTalent } from './PanelWuhunTalent';

const CURSOR_DROP = 100;

/** The tree of the soul whose talent screen is open. */
@view
export class CustomWuhunTalentMain extends bound(DrawnTreeBase, 'ui://wuhun/CustomWuhunTalentMain') {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_WUHUN_TALENT_FINISHED]: () => this.buildUi() });
  }

  private buildUi(): void {
    const soulId = PanelWuhunTalent.instance?.context.wuhunItemId;
    if (!soulId) return;
    const { tree, lastLearnedId = '' } = mgrWuhun.talentsOf(soulId);
    this.draw(tree, {
      layerGap: 180,
      bJoinMiddle: true,
      lineOf(from, to, length) {
        const line = new CustomWuhunTalentLine();
        line.fillData(soulId, from, to, length);
        return line;
      },
      nodeOf(id) {
        const node = new CustomWuhunTalentItem();
        node.fillData(soulId, id);
        return node;
      },
    });
    // Runs after draw, which has to place the nodes first. A soul with nothing learned uses layer
    // 1 instead; a node at y 300 puts the cursor at 400.
    this.cursorY = (this.nodes[lastLearnedId]?.y ?? this.yOfLayer(1)) + CURSOR_DROP;
  }
}
