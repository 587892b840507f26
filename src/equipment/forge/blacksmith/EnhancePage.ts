/*
 * Shows what the next level would add to a piece and what it costs, and sends the request to raise
 * it. Each fill draws the attribute, the level and the button's look anew from the piece. An
 * answer that counts as a roll goes through the base class, which plays the result and fills the
 * screen again, so the new level appears without any state kept here.
 */
import { flooredPercentText } from '../../../config/attributes';
import { db } from '../../../config/db';
import { ERROR_CODE } from '../../../config/ERROR_CODE';
import { PLAY_METHOD } from '../../../config/PLAY_METHOD';
import { mgrItems } from '../../../items/mgrItems';
import type { EquipmentData, EquipmentRef } from '../../EquipmentData';
import { enhanceRowOf, qualityRowOf } from '../../equipmentAttributes';
import { enhanceCost, enhanceVerdict } from '../../forgeRules';
import { mgrEquipment } from '../../mgrEquipment';
import { ForgePage } from './ForgePage';

const BANNER_Y = 200;

/** Raises the level that multiplies a piece's main value. */
export class EnhancePage extends ForgePage {
  readonly lock = PLAY_METHOD.FORGE1;
  protected override readonly corruptedTip = '装备已腐化，不可强化';

  get tab() {
    return this.screen.buttonEnhancePage;
  }

  /**
   * Corrupted pieces are listed as well; a tap on one is refused with the tip above.
   */
  protected lists(): boolean {
    return true;
  }

  protected showNoPiece(): void {
    this.screen.ctrlEnhanceType.selectedIndex = 0;
    // Clears the grey that an earlier piece may have left.
    this.screen.buttonEnhance.greyed = false;
  }

  protected show(piece: EquipmentData): void {
    this.screen.ctrlEnhanceType.selectedIndex = 1;
    this.showInCell(this.screen.nodeEnhanceEquipment, piece);
    this.showAttribute(piece);
    this.showLevel(piece);
    // This page has no tips for refusals, so the button's look has to say it.
    this.screen.buttonEnhance.greyed =
      enhanceVerdict(piece) !== ERROR_CODE.SUCCESS || !!mgrItems.findLacking(enhanceCost(piece));
  }

  protected operate({ equipmentId, uuid }: EquipmentRef): void {
    // The two results differ: without ok nothing is shown, while ok with a code other than SUCCESS
    // is shown as a failed roll. This callback does not come from answering, so it checks for a
    // closing screen itself.
    mgrEquipment.enhance(equipmentId, uuid, (ok, code) => {
      if (ok && !this.screen.bClosing) this.showRoll(code === ERROR_CODE.SUCCESS, BANNER_Y);
    });
  }

  private showAttribute(piece: EquipmentData): void {
    const { labelAttName, labelCurAttValue, labelNextAddAttValue } = this.screen;
    // Only the first attribute is shown. A piece without any gives an empty name and the value 0.
    const [attribute = '', value = 0] = Object.entries(mgrEquipment.getEquipmentBaseAttr(piece))[0] ?? [];
    // This is the whole value at the next level, not the gain, hence the subtraction below: 120
    // now and 132 next give （+12）. Without a next value it is 0, and the label is hidden instead
    // of showing a negative gain.
    const next = mgrEquipment.getEquipmentNextLevelBaseAttr(piece)[attribute] ?? 0;
    labelAttName.text = db.get_from_role_attribute_db(attribute)?.name ?? '';
    labelCurAttValue.text = String(value);
    labelNextAddAttValue.visible = next > 0;
    labelNextAddAttValue.text = next > 0 ? `（+${next - value}）` : '';
  }

  private showLevel(piece: EquipmentData): void {
    const { screen } = this;
    const enhanceId = qualityRowOf(piece)?.enhanceId ?? '';
    const [level, top] = [piece.param.enhanceLvl, mgrEquipment.getMaxEnhanceLvl(enhanceId)];
    // At the top level there is no next step, so the rate is worked out from 0 and the cost list
    // is empty. Level 3 of 10 shows 3/10 with the 3 coloured, and level 10 shows a plain 10/10.
    const step = level < top ? enhanceRowOf(piece) : null;
    screen.ctrlEnhanceMax.selectedIndex = level < top ? 0 : 1;
    screen.labelLevelInfo.text = level < top ? `[color=#da6161]${level}[/color]/${top}` : `${level}/${top}`;
    screen.labelEnhanceRate.text = `成功率: ${flooredPercentText(step?.successRate ?? 0)}`;
    screen.nodeEnhanceConsumeList.fillData(step?.cost ?? []);
  }
}
