/*
 * Shows one star row of a prop, with its text or a mask, and can play an effect on a star just
 * gained.
 */
import { Timer } from '../core/flow/Timer';
import type { ItemStack } from '../items/itemTypes';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, view } from '../ui/view';
import { PropStarRowBase } from './PropStarRowBase';

const SECRET = '???????????????????';
const NEW_STAR_EFFECT = '2d/animNode/prefab/517_ui_ct_sx';

/** What a prop does at one star. Of the stars ahead only the next is told. */
@view
export class CustomPropLevelInfo extends bound(PropStarRowBase, 'ui://mainProp/CustomPropLevelInfo') {
  @PropStarRowBase.requireResourceLoaded
  fillData(prop: ItemStack, level: number, bPlayEffect = false): void {
    const { labelDesc } = this;
    const star: number = prop.param?.star ?? 0;
    // At star 2, rows 1 and 2 are reached, row 3 is told but not reached, and rows from 4 on show
    // the mask.
    this.showStar(prop.itemId, level, star >= level, star + 1 >= level ? undefined : SECRET);
    if (!bPlayEffect || star < level) return;
    const middle = { x: labelDesc.width / 2, y: labelDesc.height / 2 };
    Timer.callLater(0.1, () => mgrTip.showEffect(NEW_STAR_EFFECT, labelDesc, middle, 1, 1.25), this.node);
  }
}
