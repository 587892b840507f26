/*
 * Keeps one hero's blade flash, shield, title and skin effects in step with his state. The flash
 * is started by each attack step and ended when its clip finishes or he leaves the attack. The
 * others are polled: every update creates what is missing and replaces what was destroyed
 * elsewhere.
 */
import { ACTOR_CATEGORY, ACTOR_SCALE, LIFE_EFFECT_MODE } from '../../../config/Const';
import { db } from '../../../config/db';
import type { Actor } from '../Actor';
import type { SpineEffect } from '../EffectParams';
import type { RoleBase } from './RoleBase';

const SHIELD = { prefab: 'game/effect/EffBuff', anim: 'dun' };

/** The effects that a hero wears. For show only: there are none in a logic-only run. */
export class RoleEffects {
  private attack: SpineEffect | undefined;
  private shield: SpineEffect | undefined;
  private skinEff: Actor | undefined;
  private titleFront: Actor | undefined;
  private titleBack: Actor | undefined;

  constructor(private readonly role: RoleBase) {}

  /** The flash of the blade in the running step of the combo. */
  playAtkEff(): void {
    const { role } = this;
    if (role.bOnlyLogicMain) return;
    const { atkEff, atkEffAnim, atkCount } = role.normalAtkCfg;
    if (!atkEff) {
      console.log('没有配置普攻刀光', atkCount);
      return;
    }
    // A flash still running from the previous step must go first, since overwriting the reference
    // would leave nothing here to end it.
    this.endAtkEff();
    this.attack = role.spineEffect({
      prefab: atkEff,
      anim: atkEffAnim,
      loop: false,
      animSpeed: role.RAPID,
      onEnd: () => this.endAtkEff(),
    });
    // Mirrors the flash to the side he faces as the step begins.
    if (this.attack) this.attack.scaleX = role.forward;
  }

  endAtkEff(): void {
    this.attack?.destroy();
    this.attack = undefined;
  }

  update(): void {
    if (this.role.bOnlyLogicMain) return;
    this.updateShield();
    this.updateTitle();
    this.updateSkin();
  }

  /** Drops the effects without destroying them: the battle has done so. */
  forget(): void {
    this.attack = this.shield = this.skinEff = this.titleFront = this.titleBack = undefined;
  }

  private updateShield(): void {
    const { role } = this;
    if (this.shield?._bDestoryed) this.shield = undefined;
    // Without shield points the effect is only made transparent, so the next shield shows the same
    // one again instead of creating another.
    if (!(role.getShield() > 0)) {
      if (this.shield) this.shield.opacityScale = 0;
      return;
    }
    if (!this.shield) {
      this.shield = role.spineEffect(SHIELD);
      this.shield?.setScale(ACTOR_SCALE * role.forward, ACTOR_SCALE);
    }
    if (this.shield) this.shield.opacityScale = 1;
  }

  private updateTitle(): void {
    const { titleId } = this.role;
    const title = titleId ? db.get_from_title_db(titleId, true) : null;
    if (!title) return;
    this.titleFront = this.keep(this.titleFront, title.effFront, LIFE_EFFECT_MODE.FOLLOW_ACTOR);
    this.titleBack = this.keep(this.titleBack, title.effBack, LIFE_EFFECT_MODE.FOLLOW_ACTOR_BACK);
  }

  private updateSkin(): void {
    const { skinId, skinEffPlace, forward } = this.role;
    const skin = skinId ? db.get_from_role_skin_db(skinId, true) : null;
    if (!skin) return;
    this.skinEff = this.keep(
      this.skinEff,
      skin.effFront,
      LIFE_EFFECT_MODE.FOLLOW_ACTOR,
      skinEffPlace.offsetY,
    );
    // Repeated on every update because he can turn long after the effect was created.
    if (this.skinEff && skinEffPlace.bTurning) this.skinEff.scaleX = forward;
  }

  /**
   * Returns the held effect while it lives, so calling this every update creates it just once. An
   * empty prefab creates nothing and hands back whatever was held.
   */
  private keep(
    held: Actor | undefined,
    prefab: string,
    mode: LIFE_EFFECT_MODE,
    offsetY = 0,
  ): Actor | undefined {
    if (!prefab || (held && !held._bDestoryed)) return held;
    return this.role.effect({ category: ACTOR_CATEGORY.ROLE, prefab, mode, offsetY });
  }
}
