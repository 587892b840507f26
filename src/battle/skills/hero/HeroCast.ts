import { ATTACK_TYPE, HURT_TYPE, ROLE_STATE } from '../../../config/Const';
import type { FightParams } from '../../actors/fight/FightParams';
import type { Blow } from '../../effects/blow';
import { CastSkill } from '../CastSkill';
import type { SkillBDLeiDianChuanYueProcess } from './lightning/SkillBDLeiDianChuanYueProcess';

/** How fast the battle runs while a hero gathers strength. */
export const SLOW = 0.167;

/** What melee casts read from their parameters. */
interface Melee {
  stance: number;
  balance: number;
  toughness: number;
}

/** A cast that runs while the hero is in the state of its name. */
export abstract class HeroCast extends CastSkill {
  protected abstract override readonly castName: Extract<keyof typeof ROLE_STATE, string>;
  /** True from the cast's beginning, or from its strike, until its end. */
  bSkilling = false;
  /** The key under which this cast slows the battle. */
  private slowKey: string | undefined;

  isInSkill(): boolean {
    return this.role.getFSMState() === ROLE_STATE[this.castName];
  }
  /** Takes effect at the hero's next step. */
  protected enterState(): void {
    this.role.setFSMState(ROLE_STATE[this.castName]);
  }

  /** Slows the whole battle; clips played at `RAPID / SLOW` keep their length for the player. */
  protected slowDown(key = this.entryId): void {
    this.slowKey = key;
    this.controller.setSkillTimeScaleByKey(key, SLOW);
  }
  /** Only a cast that slows the battle may end that: an ally with the same skill uses the same key. */
  protected endSlow(): void {
    if (this.slowKey === undefined) return;
    this.controller.deleteSkillTimeScaleByKey(this.slowKey);
    this.slowKey = undefined;
  }
  override destroy(): void {
    this.endSlow();
    super.destroy();
  }

  /** One hit of the blade; `hurtTypes` are marks beyond the usual two. */
  protected cut(this: HeroCast & Melee, { hurtTypes = [], ...more }: Blow): FightParams {
    const { role, stance, balance, toughness } = this;
    return this.blow({
      hurtTypes: [HURT_TYPE.SKILL, HURT_TYPE.DIRECT_DAMAGE, ...hurtTypes],
      repelDistance: role.animCfg.repelDistance * (1 + role.REPEL) * role.forward,
      attackType: ATTACK_TYPE.GROUP,
      stance,
      balance,
      toughness,
      ...more,
    });
  }

  /** Lets the lightning runes watch a dash: it lasts while `isDashing` answers true. */
  protected addDashProcess(isDashing: () => boolean, factor: number): void {
    const { controller, role } = this;
    const process = controller.skillProcessSystem.createSkillProcessClass<SkillBDLeiDianChuanYueProcess>(
      'SkillBDLeiDianChuanYueProcess',
      controller,
      role,
      undefined,
      undefined,
      undefined,
      isDashing,
    );
    if (!process) return;
    process.skill = this;
    process.setDamage(factor, this.entryId);
  }
}
