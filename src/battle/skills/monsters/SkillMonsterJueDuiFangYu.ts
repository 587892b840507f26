/*
 * Holds up a shield for a set time. The steps wind up, raise it, hold and lower it, while
 * `bShield` tells `isInvincible` whether hits are to be stopped. `onUpdate` runs alongside and
 * ties both the shield and the monster's `bInHoldShield` flag to the cast.
 */
import { HURT_TYPE } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import type { BTNode } from '../../actors/tree/BTNode';
import { param } from '../param';
import { MonsterCast } from './MonsterCast';

const BLOCKED: HURT_TYPE[] = [HURT_TYPE.INVINCIBLE];

/**
 * A shield against all that comes from the front. Meanwhile nobody finds the monster as long as there is
 * another to fight. It is never chosen: the summons hands over to it.
 */
export class SkillMonsterJueDuiFangYu extends MonsterCast {
  @param(0) duration = 0;
  @param(1) stanceValue = 0;
  private bShield = false;

  override isCanTrigger(): boolean {
    return false;
  }

  protected steps(): BTNode[] {
    const end = () => {
      this.lowerShield();
      this.finish();
    };
    return [
      this.once(() => this.windUp('skill1', this.stanceValue)),
      this.until(0),
      this.once(() => this.raiseShield()),
      this.hold(this.duration),
      this.once(end),
    ];
  }

  override onUpdate(): void {
    const bCasting = this.isInSkill();
    // A cast that is broken off never reaches its last step, so the shield is also taken down
    // here.
    if (!bCasting) this.lowerShield();
    this.monster.bInHoldShield = bCasting && this.controller.enemies.items.some(this.isOtherTarget);
  }
  private readonly isOtherTarget = (other: FightActor): boolean =>
    other !== this.monster && other.isCanSearch();

  override isInvincible(attacker: FightActor, { hurtTypes }: FightParams): boolean {
    const { monster } = this;
    // Poison and burning get through from either side, even with the shield up.
    if (!this.bShield || hurtTypes.includes(HURT_TYPE.POISON) || hurtTypes.includes(HURT_TYPE.BURN))
      return false;
    // Positive only when the attacker is on the side the monster faces. Facing right at x 300, an
    // attacker at 400 gives 100 and is blocked; one at 200 gives -100 and hits, as does one at
    // exactly 300.
    if ((attacker.x - monster.x) * monster.forward <= 0) return false;
    this.controller.showHurtValue(monster, 0, BLOCKED);
    return true;
  }

  private raiseShield(): void {
    const { forward } = this.monster;
    this.monster.endStance();
    this.bShield = true;
    this.play('skill1_2', { loop: true });
    this.loopEffect({
      prefab: 'game/effMonsterAtk/boss_03_skill1_d',
      anim: 'skill1',
      category: 'ROLE',
      offsetX: 113 * forward,
      offsetY: 15,
    })?.setScale(0.7 * forward, 0.75);
  }

  private lowerShield(): void {
    this.clearSkillEff();
    this.bShield = false;
  }
}
