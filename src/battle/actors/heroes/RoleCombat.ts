import { ATTACK_TYPE, DEFAULT_SEARCH_ANGLE, HURT_TYPE, ROLE_STATE, SOUND_ID } from '../../../config/Const';
import type { Row } from '../../../config/tables';
import type { XY } from '../../../platform/math/points';
import { AttackDetection } from '../../collision/AttackDetection';
import { QVMath } from '../../runtime/QVMath';
import type { Coupled, CoupledSkills } from '../../skills/CoupledSkills';
import { FightActor } from '../fight/FightActor';
import type { FightParams } from '../fight/FightParams';
import { type ClipTimed, playClip } from '../tree/clipSteps';
import type { RoleEffects } from './RoleEffects';
import { RoleRows } from './RoleRows';

const FRAMES_PER_S = 30;
const FULL_COMBO = 4;
const DOUBLE_KNIFE_COMBO = 3;

/** How heroes strike, are struck and are healed. */
export abstract class RoleCombat extends FightActor implements ClipTimed {
  skillDuration = 0;
  skillLeftDuration = 0;

  /** Attacks by itself in the training grounds. */
  bAtkAuto = false;
  maxNormalAtkCount = FULL_COMBO;
  /** The running step of the combo; 0 is none. */
  normalAtkCount = 0;
  /** Seconds until the next normal attack. */
  attackGap = 0;
  /** Whether the blade is drawn. */
  bKnifeOut = false;
  /** The hit windows of the latest normal attack; they still strike when the hero has left the attack. */
  comAttackDetection: AttackDetection | undefined;
  /** Seconds since the attack began. */
  passedMoveTime = 0;
  /** When the lunge begins and ends, in seconds of the attack; empty for a step without a lunge. */
  curMoveTimePeriod: readonly number[] = [];
  readonly dirSpeed: XY = { x: 0, y: 0 };

  /** How the last hit with a push throws the hero. */
  readonly downFlyDir: XY = { x: 0, y: 0 };
  downFlyDis = 0;
  /** Seconds that he lies on the ground after his fall. */
  downDuration = 0;

  protected abstract readonly effects: RoleEffects;

  private _restNormalAtkCount = 0;
  private rows = new RoleRows(false);

  /** The distance of a lunge; the hero's is cut to 5 decimals, the ally's is not. */
  protected abstract lungeDistance(dx: number, dy: number): number;
  protected logDamage(_value: number): void {}

  protected skillOf<Id extends keyof CoupledSkills>(logicId: Id): Coupled<Id> | undefined {
    return this.skillSystem.getSkillByEntryLogicId(logicId);
  }

  // The rows for the blades that he holds.

  get animCfg(): Row<'role_anim_db'> {
    return this.rows.clips;
  }
  /** The row of the combo's running step, or else of the first. */
  get normalAtkCfg(): Row<'role_normal_atk_db'> {
    return this.rows.strike(this.normalAtkCount || 1);
  }
  get bDoubleKnife(): boolean {
    return this.rows.bDoubleKnife;
  }
  set bDoubleKnife(flag: boolean) {
    if (flag !== this.bDoubleKnife) this.rows = new RoleRows(flag);
    if (!flag) return;
    this.maxNormalAtkCount = DOUBLE_KNIFE_COMBO;
    this.normalAtkCount = Math.min(this.normalAtkCount, DOUBLE_KNIFE_COMBO);
  }
  /** How many more attacks the player has ordered in a training ground. */
  get restNormalAtkCount(): number {
    return this._restNormalAtkCount;
  }
  set restNormalAtkCount(count: number) {
    if (!this.bAtkAuto) this._restNormalAtkCount = count;
  }
  get isInAtkCd(): boolean {
    return this.attackGap > 0;
  }
  getTriggerAtkRange(): number {
    return this.RANGE + this.normalAtkCfg.moveDis;
  }
  /** The lunge's speed in units a second. */
  getAtkMoveSpeed(): number {
    const { moveDis, moveTimePeriod } = this.normalAtkCfg;
    if (!moveDis || moveTimePeriod.length !== 2) return 0;
    return moveDis / ((moveTimePeriod[1] - moveTimePeriod[0]) / FRAMES_PER_S);
  }

  /** The enemy that a normal attack would reach. */
  protected findEnemyInReach(): FightActor | undefined {
    return this.controller.findAttackEnemy(this, this.getTriggerAtkRange(), DEFAULT_SEARCH_ANGLE);
  }

  // The combo.

  /** Begins the next step. */
  startNormalAtk(): void {
    this.restNormalAtkCount--;
    this.bKnifeOut = true;
    this.normalAtkCount++;
    if (this.normalAtkCount > this.maxNormalAtkCount) this.normalAtkCount -= this.maxNormalAtkCount;
    const { anim, detectionId, moveTimePeriod } = this.normalAtkCfg;
    const seconds = playClip(this, this, anim, { rate: this.RAPID });
    const enemy = this.findEnemyInReach();
    if (enemy) this.face(enemy);
    this.effects.playAtkEff();
    const runePower = this.skillOf('SKILL_WEAPON_FU_WEN_ZHI_LI');
    this.comAttackDetection = new AttackDetection(
      detectionId,
      this,
      seconds,
      (targets, factor, type) => this.hitTargets(targets, factor, type),
      (window) => this.openHitWindow(window, runePower),
    );
    this.curMoveTimePeriod =
      moveTimePeriod.length === 2 ? moveTimePeriod.map((frame) => frame / FRAMES_PER_S) : [];
    this.passedMoveTime = 0;
    this.dirSpeed.x = this.dirSpeed.y = 0;
  }

  /** The lunge of a step: aimed once, when it begins. */
  doNormalAtkMove(dt: number): void {
    const { curMoveTimePeriod: period, passedMoveTime } = this;
    if (period.length) {
      this.controller.tryMoveWithCheckDt(passedMoveTime, dt, period, this.aimLunge, this.lunge);
    }
    this.passedMoveTime += dt;
  }

  private readonly aimLunge = (): boolean => {
    const enemy = this.findEnemyInReach();
    if (!enemy) return false;
    this.face(enemy);
    const { controller, dirSpeed, RANGE } = this;
    dirSpeed.x = dirSpeed.y = 0;
    if (controller.calcFightActorDis(this, enemy) < RANGE) return true;
    const point = controller.findEnemyInLinePos2(this, enemy, RANGE);
    const dx = point.x - this.x;
    const dy = point.y - this.y;
    const length = QVMath.sqrt(dx * dx + dy * dy);
    const [first, last] = this.normalAtkCfg.moveTimePeriod;
    if (length === 0 || first === last) return true;
    const speed = this.lungeDistance(dx, dy) / ((last - first) / FRAMES_PER_S);
    dirSpeed.x = (dx / length) * speed;
    dirSpeed.y = (dy / length) * speed;
    return true;
  };

  private readonly lunge = (seconds: number): void => {
    const { x, y } = this.dirSpeed;
    if (x !== 0) this.setPosition(this.x + x * seconds, this.y + y * seconds);
  };

  private openHitWindow(window: number, runePower?: Coupled<'SKILL_WEAPON_FU_WEN_ZHI_LI'>): void {
    if (this.bDead) return;
    const { fuWenZhiLiScale1, fuWenZhiLiScale2, atkSound } = this.normalAtkCfg;
    runePower?.tryTriggerFuWen(...(window === 1 ? fuWenZhiLiScale1 : fuWenZhiLiScale2));
    this.gameContext.mgrSound_play(runePower?.isInRestTime() ? SOUND_ID.runicPower_2 : atkSound);
  }

  private hitTargets(targets: readonly FightActor[], factor: number, type: ATTACK_TYPE): void {
    if (type !== ATTACK_TYPE.GROUP) {
      this.doNormalAtk(this.controller.getEnemyByHpAndDis(this, targets), factor);
      return;
    }
    for (const target of targets) if (!target.bDead && !this.bDead) this.doNormalAtk(target, factor);
  }

  /** A blow into the air still brings anger and counts towards the extra strike. */
  doNormalAtk(target: FightActor | undefined, factor: number): void {
    const blow = this.fillNormalAtk(factor);
    if (this.skillOf('SKILL_E_WAI_YI_JI')?.tryTriggerExtraAtk()) {
      this.anger += this.ATTACK_GET_ANGER;
      this.attackProcess(target, this.fillNormalAtk(factor));
    }
    this.anger += this.ATTACK_GET_ANGER;
    this.attackProcess(target, blow);
  }

  private fillNormalAtk(factor: number): FightParams {
    const params = this.getNormalAtkParam();
    params.factors.push({ k: 'normal', v: factor, bStright: true });
    return params;
  }

  getNormalAtkParam(): FightParams {
    const { stance, balance, toughness } = this.normalAtkCfg;
    const params = this.controller.getFightParamsFromPool();
    params.attackSource = this;
    params.originHurtType = HURT_TYPE.NORMAL;
    params.hurtTypes.push(HURT_TYPE.NORMAL, HURT_TYPE.DIRECT_DAMAGE);
    params.repelDistance = this.animCfg.repelDistance * (1 + this.REPEL) * this.forward;
    params.attackType = ATTACK_TYPE.SINGLE;
    params.stance = stance;
    params.balance = balance;
    params.toughness = toughness;
    params.position.x = this.x;
    params.position.y = this.y;
    return params;
  }

  // Blows of skills, with a shape of the attack-shape file.

  /** Strikes the nearest one ahead, else the first that the shape touches. */
  attackDetection(shape: string, fightParams: FightParams, hits?: FightActor[]): void {
    fightParams.attackAttributeTypes.push(this.attackAttributeType);
    this.findInShape(shape, fightParams.position, (targets) => {
      const target = this.nearestAhead(targets) ?? targets[0];
      if (target) this.attackAndList(target, fightParams, hits);
    });
  }

  /** `fill` is first asked without a target, for the place of the blow alone; then once for each target. */
  attackDetectionGroup(shape: string, fill: (target?: FightActor) => FightParams, hits?: FightActor[]): void {
    const place = fill();
    place.attackAttributeTypes.push(this.attackAttributeType);
    this.findInShape(shape, place.position, (targets) => {
      for (const target of targets) this.attackAndList(target, fill(target), hits);
    });
  }

  private nearestAhead(targets: readonly FightActor[]): FightActor | undefined {
    let nearest: FightActor | undefined;
    let shortest = Number.POSITIVE_INFINITY;
    for (const target of targets) {
      const distance = (target.x - this.x) * this.forward;
      if (distance <= 0 || distance >= shortest) continue;
      shortest = distance;
      nearest = target;
    }
    return nearest;
  }

  getAttack(target: FightActor, fightParams: FightParams): number {
    target.hitProcess(this, fightParams);
    return fightParams.attackValue!;
  }

  // Being struck and healed.

  override isCanSearch(): boolean {
    return !this.bDead && (this.skillOf('SKILL_WEAPON_WU_YING_WU_LIAN_ZHAN')?.isCanSearched() ?? true);
  }

  getHit(attacker: FightActor, fightParams: FightParams): void {
    if (this.bDead) return;
    const { gameContext } = this;
    const attackValue = fightParams.attackValue!;
    this.addFrozenHurt(attackValue, attacker);
    const value = this.useShild(attackValue);
    gameContext.mgrSound_play(SOUND_ID.heroHit);
    fightParams.costHp = Math.min(value, this.hp);
    if (!gameContext.mgrFiringRange_bRoleInvincible()) {
      this.hp -= value;
      this.logDamage(value);
    }
    this.sharkRed();
    if (value > 0) {
      const { hurtTypes, attackAttributeTypes } = fightParams;
      this.controller.showHurtValue(this, value, hurtTypes, attackAttributeTypes[0]);
    }
    if (fightParams.repelDistance) this.fall(fightParams.repelDistance, fightParams);
  }

  private fall(distance: number, { repelDir, downDuration }: FightParams): void {
    this.downFlyDis = distance;
    this.downFlyDir.x = repelDir.x;
    this.downFlyDir.y = repelDir.y;
    this.downDuration = downDuration ?? 0;
    this.setFSMState(ROLE_STATE.down);
  }

  override recoverHp(amount: number, bForce = false): void {
    if (!amount || (this.bDead && !bForce)) return;
    const overflow = this.hp + amount - this.HP;
    const shieldRatio = overflow > 0 ? (this.skillOf('PROP_XUE_PING')?.getShieldRatio() ?? 0) : 0;
    if (shieldRatio > 0) this.addShild(shieldRatio * overflow, 0);
    this.hp += amount;
    this.controller.showHurtValue(this, amount, [HURT_TYPE.HP_RESUME]);
  }

  override recoverMp(amount: number): void {
    if (!amount || this.bDead) return;
    const reduced = this.skillOf('SKILL_WBOSS_SHI_XIN_LING_YU')?.getRecoverReduceRatio() ?? 0;
    const recovered = amount * (1 - reduced);
    console.log('回复蓝量', recovered);
    this.mp += recovered;
    this.controller.showHurtValue(this, recovered, [HURT_TYPE.MP_RESUME]);
  }
}
