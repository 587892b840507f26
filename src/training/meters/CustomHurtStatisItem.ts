/*
 * Draws one row of the damage list, with the type's name, its damage and a bar for its share, all
 * from the values handed to fillData.
 */
import { percent } from '../../battle/screen/trailing';
import type { HURT_TYPE } from '../../config/Const';
import { db } from '../../config/db';
import { formatSigal2Chinese } from '../../core/helpers/numbers';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GProgressBar } from '../../ui/controls/GProgressBar';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

@view
export class CustomHurtStatisItem extends bound(
  CustomComponentBase,
  'ui://gamePlayerFiring/CustomHurtStatisItem',
  {
    CC_labelHurtType: GTextField,
    CC_labelDamage: GTextField,
    CC_progress: GProgressBar,
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData(hurtType: HURT_TYPE, damage: number, totalDamage: number): void {
    // Types missing from the table share this one name, so it can stand on several rows at once.
    this.labelHurtType.text = db.get_from_hurt_type_db(hurtType, true)?.name ?? '其他';
    this.labelDamage.text = formatSigal2Chinese(damage);
    // The share is of the sum of all types, not of the highest, so the leading row fills its bar
    // only when no other type has dealt damage.
    this.progress.value = percent(damage, totalDamage);
  }
}
