import { type CONTROL_STATE, HURT_TYPE, MAX_SEARCH_RANGE, ROLE_STATE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import type { BTNode } from '../../../actors/tree/BTNode';
import { param } from '../../param';
import { HeroCast } from '../HeroCast';

const START_DELAY_S = 0.03;
/** The step back and the dash each take the beginning of their clip. */
const MOVE_S = 0.1;
const MOVE_PERIOD = [0, MOVE_S] as const;
/** The share of the dash's clip that is left when the cut lands. */
const CUT_AT = 0.7;

/** Counter strike: a charge turns a control or a heavy hit into a step back, a dash and a cut. */
export class SkillTalentShiPo extends HeroCast {
  protected readonly castName = 'shipo_atk';
  @param(0, Number.parseFloat) stance = 0;
  @param(1, Number.parseFloat) balance = 0;
  @param(2, Number.parseFloat) toughness = 0;
  /** A hit above this share of the hero's HP is heavy. */
  @param(3, Number.parseFloat) bloodRatio = 0;
  @param(4, Number.parseFloat) factor = 0;
  @param(5, Number.parseFloat) skillCd = 0;
  @param(6, Number.parseFloat) xuliBackDistance = 0;
  readonly maxSkillCount = 1;
  /** The charges. A counter spends one when it ends, so one that was started without a charge leaves −1. */
  curSkillCount = 0;
  /** Seconds towards the next charge. */
  passedTime = 0;
  /** Whose attack was countered last. */
  attackResource: FightActor | undefined;

  getMaxSkillCount(): number {
    return this.maxSkillCount;
  }
  getSkillCd(): number {
    return this.skillCd - (this.skillOf('SKILL_LEN_JING')?.getReduceCd() ?? 0);
  }
  triggerShiPo(): void {
    this.enterState();
  }

  override isInvincible(): boolean {
    return this.bSkilling;
  }
  override onAddControlBefore(_state: CONTROL_STATE, attacker: FightActor): boolean {
    return this.tryCounter(attacker);
  }
  override onHitBeforeEffect(_attacker: FightActor, fightParams: FightParams): boolean {
    return this.isHeavy(fightParams) && this.tryCounter(fightParams.attackSource);
  }

  override onUpdate(dt: number): void {
    if (this.curSkillCount < this.maxSkillCount) this.recharge(dt);
    if (!this.isInSkill()) this.bSkilling = false;
  }

  override updateShowBuffParams(): void {
    this.showIcon('shi_po_yi_ji', {
      bActive: this.curSkillCount > 0,
      rest: this.passedTime / this.getSkillCd(),
    });
  }

  private recharge(dt: number): void {
    this.passedTime += dt;
    if (this.passedTime < this.getSkillCd()) return;
    this.passedTime = 0;
    this.curSkillCount++;
  }

  /** The blow is judged as it comes, before the hero's defence. */
  private isHeavy({ hurtTypes, repelDistance, attackValue = 0 }: FightParams): boolean {
    if (hurtTypes.includes(HURT_TYPE.POISON) || hurtTypes.includes(HURT_TYPE.BURN)) return false;
    const { role } = this;
    return (
      !!repelDistance || attackValue > role.HP * this.bloodRatio || attackValue >= role.getShield() + role.hp
    );
  }

  /** A blow that still reaches a fallen hero must not take him out of his death. */
  private tryCounter(attacker: FightActor): boolean {
    if (this.curSkillCount < 1 || this.role.bDead) return false;
    this.attackResource = attacker;
    this.triggerShiPo();
    return true;
  }

  protected steps(): BTNode[] {
    const dash = (dt: number) => this.move(dt, this.aim);
    return [
      this.once(() => this.notice()),
      this.hold(START_DELAY_S),
      this.once(() => this.startBackStep()),
      this.until(0, (dt) => this.move(dt)),
      this.once(() => this.startClip(this.role.animCfg.shiPo2, 'shipo', 'Iaido')),
      this.until(CUT_AT, dash),
      this.once(() => this.strike()),
      this.until(0, dash),
      this.once(() => this.end()),
    ];
  }

  /** Turns to the attacker, or to another enemy when he is gone. */
  private faceTarget(): FightActor | undefined {
    const attacker = this.attackResource;
    const bAlive = attacker && !attacker._bDestoryed && !attacker.bDead;
    const target = bAlive ? attacker : this.controller.findAttackEnemy(this.role, MAX_SEARCH_RANGE);
    if (target) this.face(target);
    return target;
  }

  private notice(): void {
    this.faceTarget();
    this.controller.addShadow(1, 0.6);
    this.stopDash();
  }

  private startClip(clip: string, anim: string, sound: 'seeThrough' | 'Iaido'): void {
    const { role } = this;
    this.play(clip, { rate: role.RAPID });
    this.playEffect({
      prefab: role.bDoubleKnife ? 'game/effRoleAtk/shiPo_s' : 'game/effRoleAtk/shiPo',
      anim,
    });
    this.playSound(sound);
    this.startMove(MOVE_PERIOD);
  }

  /** With a wall behind him the hero vaults past a near target, and stays where he is before a far one. */
  private startBackStep(): void {
    const { role, xuliBackDistance } = this;
    this.bSkilling = role.bKnifeOut = true;
    this.startClip(role.animCfg.shiPo1, 'xuli', 'seeThrough');
    const target = this.faceTarget();
    if (!target) return;
    let realBackDis = xuliBackDistance;
    if (!this.controller.isPosInMapSafeRect({ x: role.x - role.forward * xuliBackDistance, y: role.y })) {
      if (Math.abs(target.x - role.x) > xuliBackDistance + role.RANGE) return;
      role.forward = -role.forward;
      realBackDis = 2 * xuliBackDistance + role.RANGE;
    }
    this.dirSpeed.x = (-role.forward * realBackDis) / MOVE_S;
  }

  /** Without a target the hero goes back the way that he came. */
  private readonly aim = (): boolean => {
    const target = this.faceTarget();
    if (target) this.dashTo(this.controller.findEnemyInFrontPos(this.role, target));
    else this.dirSpeed.x = -this.dirSpeed.x;
    return !!target;
  };

  private strike(): void {
    const { role } = this;
    role.anger += role.ATTACK_GET_ANGER;
    role.attackDetection('ROLE_NORAML_1', this.cut({ factor: this.factor }));
  }

  private end(): void {
    const { role } = this;
    role.attackGap = role.animCfg.atkCd;
    this.curSkillCount--;
    role.setFSMState(ROLE_STATE.retract_knife_back);
    this.skillOf('SKILL_LEN_JING')?.triggerSkill();
    const refill = this.skillOf('SKILL_HUI_NU');
    if (refill) role.anger += refill.getRecoverAngerValue();
    this.skillOf('SKILL_YI_NU')?.triggerSkill();
    this.bSkilling = false;
  }
}
