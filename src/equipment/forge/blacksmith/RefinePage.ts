/*
 * Drives the refine tab of the forge, where a piece's main value is rolled again for a cost.
 * `show` draws the value, its range and five progress bars, and records whether the value has
 * reached the top. `operate` relies on that record to turn down a pointless roll before any
 * request goes out. A success plays the strike and a flash on the bars.
 */
import { db } from '../../../config/db';
import { ERROR_CODE } from '../../../config/ERROR_CODE';
import { PLAY_METHOD } from '../../../config/PLAY_METHOD';
import { formatSigal2Chinese } from '../../../core/helpers/numbers';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import type { EquipmentData, EquipmentRef } from '../../EquipmentData';
import { qualityRowOf } from '../../equipmentAttributes';
import { mgrEquipment } from '../../mgrEquipment';
import { refineShare, showRefineBar } from '../../refineBar';
import { ForgePage } from './ForgePage';

/** Rolls a piece's main value anew, within its range. */
export class RefinePage extends ForgePage {
  readonly lock = PLAY_METHOD.REFINEMENT;
  override readonly fightPowerOffsetY = 150;
  protected override readonly corruptedTip = '装备已腐化，不可洗练';
  private bRefineValueMax = false;

  get tab() {
    return this.screen.buttonRefinePage;
  }

  protected lists(piece: EquipmentData): boolean {
    // A missing quality row counts as not refinable.
    return !!qualityRowOf(piece)?.bRefined;
  }

  protected showNoPiece(): void {
    this.screen.ctrlRenfineType.selectedIndex = 0;
    this.showLowestQuality(this.screen.labelIRefineEquipTip, 'refineUnlcokQuality');
  }

  protected show(piece: EquipmentData): void {
    const { screen } = this;
    // Only the first base attribute is shown. A piece without one falls back to an empty name and
    // the value 0, so the lines below need no check.
    const [attribute = '', value = 0] = Object.entries(mgrEquipment.getEquipmentShowBaseAttr(piece))[0] ?? [];
    const bars = [screen.Progress1, screen.Progress2, screen.Progress3, screen.Progress4, screen.Progress5];
    // A share of 1 is the top of the range: 0.8 can still be refined, while 1 sets the flag and
    // moves `ctrlBMax` to its page named "true".
    this.bRefineValueMax = refineShare(piece) >= 1;
    showRefineBar(bars, screen.labelProgress, piece);
    screen.ctrlRenfineType.selectedIndex = 1;
    screen.ctrlBMax.selectedPage = `${this.bRefineValueMax}`;
    screen.labelRefineAttrName.text = db.get_from_role_attribute_db(attribute)?.name ?? '';
    screen.labelRefineAttrValue.text = formatSigal2Chinese(value);
    // The bounds are joined as they come, so 10 and 20 read "10~20".
    screen.labelRefineAttrScope.text = mgrEquipment.getBaseAttributeRange(piece).join('~');
    screen.nodeRefineConsumeList.fillData(mgrEquipment.getRefineCost(piece.itemId, piece.param.uuid));
    this.showInCell(screen.nodeRefineEquipment, piece);
  }

  protected operate({ equipmentId, uuid }: EquipmentRef): void {
    if (this.bRefineValueMax) {
      mgrTip.showMsgTip('已达最高属性，无需洗练');
      return;
    }
    const answer = this.answering({
      [ERROR_CODE.SUCCESS]: () => this.showNewValue(),
      [ERROR_CODE.NOT_FOUND]: '未找到装备',
      [ERROR_CODE.MATERIAL_NOT_ENOUGH]: () =>
        mgrTip.checkCostEnough(mgrEquipment.getRefineCost(equipmentId, uuid)),
    });
    mgrEquipment.refineEquipment(equipmentId, uuid, answer);
  }

  private showNewValue(): void {
    this.strike(true);
    // `Progress3` is the middle one of the five bars.
    this.flash(this.screen.Progress3);
  }
}
