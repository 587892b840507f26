import { db } from '../config/db';
import { GImage } from '../platform/toolkit/GImage';
import { GTextField } from '../platform/toolkit/GTextField';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { pages, withChildren } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';

const LEAST_HEIGHT = 70;

/** A row that says what a prop does at one star, and is as high as its words need. */
export abstract class PropStarRowBase extends withChildren(CustomComponentBase, {
  CC_ctrlUnlcok: pages('reached', 'ahead'),
  CC_labelDesc: GRichTextField,
  CC_labelLevel: GTextField,
  CC_nodeBg: GImage,
}) {
  /** @param secret stands in place of what is not told yet */
  protected showStar(propId: string, level: number, bReached: boolean, secret?: string): void {
    const { labelDesc } = this;
    const row = db.get_from_prop_star_db(propId, level);
    this.labelLevel.text = String(row?.showStar ?? '');
    this.ctrlUnlcok.selectedPage = bReached ? 'reached' : 'ahead';
    labelDesc.text = secret ?? row?.desc ?? '';
    this.height = Math.max(LEAST_HEIGHT, labelDesc.height + 2 * labelDesc.y);
    this.nodeBg.height = this.height;
  }
}
