import { db } from '../config/db';
import { Timer } from '../core/flow/Timer';
import type { ItemStack } from '../items/itemTypes';
import { GImage } from '../platform/toolkit/GImage';
import { GTextField } from '../platform/toolkit/GTextField';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';

const SECRET = '???????????????????';
const NEW_STAR_EFFECT = '2d/animNode/prefab/517_ui_ct_sx';
const LEAST_HEIGHT = 70;

/** What a prop does at one star. Of the stars ahead only the next is told. */
@view
export class CustomPropLevelInfo extends bound(CustomComponentBase, 'ui://mainProp/CustomPropLevelInfo', {
  CC_ctrlUnlcok: pages('reached', 'ahead'),
  CC_labelDesc: GRichTextField,
  CC_labelLevel: GTextField,
  CC_nodeBg: GImage,
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData(prop: ItemStack, level: number, bPlayEffect = false): void {
    const { labelDesc } = this;
    const row = db.get_from_prop_star_db(prop.itemId, level);
    const star: number = prop.param?.star ?? 0;
    this.labelLevel.text = String(row?.showStar ?? '');
    this.ctrlUnlcok.selectedPage = star >= level ? 'reached' : 'ahead';
    labelDesc.text = star + 1 >= level ? (row?.desc ?? '') : SECRET;
    this.height = Math.max(LEAST_HEIGHT, labelDesc.height + 2 * labelDesc.y);
    this.nodeBg.height = this.height;
    if (!bPlayEffect || star < level) return;
    const middle = { x: labelDesc.width / 2, y: labelDesc.height / 2 };
    Timer.callLater(0.1, () => mgrTip.showEffect(NEW_STAR_EFFECT, labelDesc, middle, 1, 1.25), this.node);
  }
}
