/*
 * Shows one pip as filled or empty; the list in the pip bar fills it anew on each render.
 */
import { GObject } from '../../../platform/toolkit/GObject';
import { bound, pages, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';

/** One pip of a fighter whose HP counts hits. */
@view
export class CustomBloodPoint extends bound(CustomComponentBase, 'ui://game/CustomBloodPoint', {
  CC_nodeBlood: GObject,
  CC_ctrlColor: pages('red', 'green'),
}) {
  bloodIdx = 0;

  @CustomComponentBase.requireResourceLoaded
  fillData(index: number, hp: number, bMonster: boolean): void {
    this.bloodIdx = index;
    // Only whole points count: with 2.5 HP the pips 0 and 1 are filled and pip 2 is empty.
    this.nodeBlood.visible = index < Math.floor(hp);
    this.ctrlColor.selectedPage = bMonster ? 'red' : 'green';
  }
}
