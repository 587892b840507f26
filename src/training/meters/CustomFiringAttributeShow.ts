/*
 * Shows one value of the battle's role as a row with icon, name and number. fillData picks the
 * attribute and the controller to read from, and update then reads the role anew on each call, so
 * a change shows without any message being sent.
 */
import type { GameController } from '../../battle/runtime/GameController';
import { game_getAttributeValueDesc } from '../../config/attributes';
import { db } from '../../config/db';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

/** Watched like an attribute, but without a row in the attributes' table. */
export const LAST_ATTACK_VALUE = 'LAST_ATTACK_VALUE';

/** One attribute of the hero, as it is in this frame. */
@view
export class CustomFiringAttributeShow extends bound(
  CustomComponentBase,
  'ui://firingRange/CustomFiringAttributeShow',
  { CC_loaderIcon: GLoader, CC_labelName: GTextField, CC_labelValue: GTextField },
) {
  private attributeId = '';
  private gameController: GameController | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(attributeId: string, gameController: GameController): void {
    this.attributeId = attributeId;
    this.gameController = gameController;
    const row = db.get_from_role_attribute_db(attributeId, true);
    // An attribute without a row in the table gets no icon and goes by its id, except for the last
    // attack value, which has a label of its own.
    this.loaderIcon.url = row?.icon ?? '';
    this.labelName.text = attributeId === LAST_ATTACK_VALUE ? '上次攻击值' : (row?.name ?? attributeId);
    this.showValue();
  }

  override update(dt: number): void {
    super.update(dt);
    this.showValue();
  }

  private showValue(): void {
    const role = this.gameController?.role;
    // Without a controller, as before the first fillData, or without a role, the label keeps the
    // text it had.
    if (!role) return;
    const { attributeId } = this;
    // The last attack value always has two decimals, so 12.5 reads 12.50. Any other attribute is
    // looked up on the role by its name, and counts as 0 if it is not there.
    this.labelValue.text =
      attributeId === LAST_ATTACK_VALUE
        ? role.lastAttackValue.toFixed(2)
        : game_getAttributeValueDesc(attributeId, Number(Reflect.get(role, attributeId) ?? 0));
  }
}
