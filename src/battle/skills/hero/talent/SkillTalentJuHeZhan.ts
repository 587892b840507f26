/*
 * Runs a cast as a row of steps: the charge slows the battle, turns the hero and spends his anger,
 * then the strike lifts the slowdown and sends him through the enemy to a point behind. While he
 * approaches, those around him are cut, and `atkedEnemys` keeps one enemy from being cut twice in
 * a dash. `bSkilling` is set at the strike and makes him invincible, so the charge itself gives no
 * such protection.
 */
import { type DETECTION_GROUP, ROLE_STATE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { MonsterBase } from '../../../actors/monsters/MonsterBase';
import type { BTNode } from '../../../actors/tree/BTNode';
import { QVMath } from '../../../runtime/QVMath';
import { param } from '../../param';
import { SLOW } from '../HeroCast';
import { BaseSlash } from './BaseSlash';

const SEARCH_ANGLE = 30;
/** The slash is not begun for enemies with a smaller share of their HP. */
const MIN_HP_RATIO = 0.05;
/** In seconds that the player sees; the battle runs slowed meanwhile. */
const CHARGE_S = 0.6;
const MIN_OVERSHOOT = 100;
const EFFECT = 'game/effRoleAtk/juHe';

/**
 * Exactly 0.05 of the HP still passes, and a monster without a `prefabConfig` is judged by its HP
 * alone.
 */
const isWorthIt = ({ hpRatio, prefabConfig }: MonsterBase): boolean =>
  hpRatio >= MIN_HP_RATIO && prefabConfig?.bloodType !== 1;

/** Gathering slash: a slowed charge, then an invincible dash that cuts all on its way. */
export class SkillTalentJuHeZhan extends BaseSlash {
  protected readonly castName = 'ju_he_zhan';
  @param(4) moHuaValue = 0;
  @param(5) triggerSkillRange = 0;
  @param(6) atkMoveDistance = 0;
  readonly atkedEnemys: FightActor[] = [];

  override onSetParam(): void {
    this.addDashProcess(() => this.bSkilling, this.factor);
  }

  getCanAtkEnemy(): FightActor | undefined {
    return this.controller.findAttackEnemy(this.role, this.triggerSkillRange, SEARCH_ANGLE, false, isWorthIt);
  }
  triggerJuHeZhan(): void {
    this.enterState();
  }

  override isInvincible(): boolean {
    return this.bSkilling;
  }
  override onUpdate(): void {
    // A cast that is broken off does not reach `end()`, so the invincibility and the slowdown are
    // taken back here.
    if (this.isInSkill()) return;
    this.bSkilling = false;
    this.endSlow();
  }

  protected steps(): BTNode[] {
    return [
      this.once(() => this.charge()),
      this.hold(CHARGE_S * SLOW),
      this.once(() => this.startStrike()),
      this.until(0, (dt) => this.move(dt, this.aim)),
      this.once(() => this.end()),
    ];
  }

  private charge(): void {
    const { role } = this;
    this.slowDown();
    const enemy = this.getCanAtkEnemy();
    if (enemy) this.face(enemy);
    // Paid at the charge, so a cast broken off before the strike has already cost its anger.
    this.spendAnger();
    // Dividing by `SLOW` makes up for the slowed battle, so the clip looks as fast as usual.
    role.setAnimation('skill_juhe01', false, role.RAPID / SLOW, true);
    this.playEffect({ prefab: EFFECT, anim: 'xuli', animSpeed: 1 / SLOW });
    this.playSound('chargeUp');
  }

  private startStrike(): void {
    const { role } = this;
    this.bSkilling = true;
    this.endSlow();
    this.play('skill_juhe02', { rate: role.RAPID });
    this.playEffect({ prefab: EFFECT, anim: 'daoguang' });
    this.playSound('Iaido');
    this.startMove([0, 0.1]);
  }

  private readonly aim = (): boolean => {
    const enemy = this.getCanAtkEnemy();
    if (!enemy) return false;
    this.face(enemy);
    const distance = QVMath.distance(this.role.x, this.role.y, enemy.x, enemy.y);
    // If `atkMoveDistance` is 400, an enemy 250 away is passed by 150; for one 350 away the
    // minimum of 100 applies, and the way grows to 450.
    const overshoot = Math.max(MIN_OVERSHOOT, this.atkMoveDistance - distance);
    this.dashTo(this.pointBehind(enemy, overshoot), enemy);
    return true;
  };

  protected override tryApproachTarget(seconds: number): void {
    // Cuts before moving on, so enemies at the present place are not skipped by a long step.
    this.cutAllAround();
    super.tryApproachTarget(seconds);
  }

  private cutAllAround(): void {
    const { role } = this;
    const group = role.TARGET_DETECTION_GROUP as DETECTION_GROUP;
    this.controller.tryDetectionWithShape(group, role.position, role.forward, 'JU_HE', 100, (enemies) => {
      for (const enemy of enemies) {
        if (this.atkedEnemys.includes(enemy)) continue;
        role.attackProcess(enemy, this.slash());
        this.atkedEnemys.push(enemy);
      }
    });
  }

  private end(): void {
    const { role } = this;
    role.attackGap = role.animCfg.atkCd;
    this.stopDash();
    role.setFSMState(ROLE_STATE.retract_knife_back);
    this.bSkilling = false;
    // Emptied so that the next dash can cut the same enemies again.
    this.atkedEnemys.length = 0;
  }
}
