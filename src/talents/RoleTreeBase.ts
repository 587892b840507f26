/*
 * Adds level marks, a trunk and the opening position to the tree that DrawnTreeBase draws.
 */
import { range } from '../config/enumerations';
import { GComponent } from '../platform/toolkit/GComponent';
import { GImage } from '../platform/toolkit/GImage';
import type { GObject } from '../platform/toolkit/GObject';
import { withChildren } from '../ui/view';
import { type Drawing, DrawnTreeBase } from './DrawnTreeBase';
import { mgrTalent } from './mgrTalent';
import { effectiveLevelOf, LEVELS_PER_LAYER, type TalentView } from './RoleTalents';

/** A role's tree, the player's or another's, with the level of each layer. Its trunk lights up as his level rises. */
export class RoleTreeBase extends withChildren(DrawnTreeBase, {
  CC_imageLine: GImage,
  CC_levelAnchor: GComponent,
}) {
  protected drawFor(view: TalentView, drawing: Drawing & { markOf(layer: number): GObject }): void {
    const { tree } = mgrTalent;
    // Must come first: yOfLayer, height and nodes below rest on what draw sets.
    this.draw(tree, drawing);
    for (const layer of range(1, tree.layerCount))
      this.put(drawing.markOf(layer), this.levelAnchor.x, this.yOfLayer(layer));

    // Level 12 gives 2. An awakened hero counts as level 1000, which gives 200 and is cut to the
    // number of layers.
    const passed = Math.min(Math.floor(effectiveLevelOf(view) / LEVELS_PER_LAYER), tree.layerCount);
    // With 0 passed, yOfLayer could lie below the tree and make the height negative, so the trunk
    // gets no height instead.
    this.imageLine.y = passed ? this.yOfLayer(passed) : this.height;
    this.imageLine.height = this.height - this.imageLine.y;
    // The talent learnt last, or layer 1 if there is none or it was not drawn.
    this.cursorY = this.nodes[view.learned.at(-1) ?? '']?.y ?? this.yOfLayer(1);
  }
}
