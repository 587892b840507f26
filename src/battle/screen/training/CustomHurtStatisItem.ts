/*
 * Shows one kind of damage as a row: its name, its amount and its share of the total as a bar. One
 * call fills the row, which keeps none of the numbers itself.
 */
import type { HURT_TYPE } from '../../../config/Const';
import { db } from '../../../config/db';
import { formatSigal2Chinese } from '../../../core/helpers/numbers';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { GProgressBar } from '../../../ui/controls/GProgressBar';
import { view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import { percent } from '../trailing';

@view('ui://gamePlayerFiring/CustomHurtStatisItem', {
  CC_labelHurtType: GTextField,
  CC_labelDamage: GTextField,
  CC_progress: GProgressBar,
})
export class CustomHurtStatisItem extends CustomComponentBase {
  declare labelHurtType: GTextField;
  declare labelDamage: GTextField;
  declare progress: GProgressBar;

  @CustomComponentBase.requireResourceLoaded
  fillData(hurtType: HURT_TYPE, damage: number, totalDamage: number): void {
    // A type without a name in the table still gets a label, the word for "other".
    this.labelHurtType.text = db.get_from_hurt_type_db(hurtType, true)?.name ?? '其他';
    this.labelDamage.text = formatSigal2Chinese(damage);
    // 30 of 120 fills the bar to 25; a total of 0 leaves it empty.
    this.progress.value = percent(damage, totalDamage);
  }
}
