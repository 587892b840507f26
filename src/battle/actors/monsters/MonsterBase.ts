import { GAME_MODE, HURT_TYPE, MONSTER_STATE } from '../../../config/Const';
import type { Row } from '../../../config/tables';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { links } from '../../../core/links';
import type { MonsterResultInfo } from '../../runtime/PlayerSnapShot';
import type { Actor } from '../Actor';
import { FightActor } from '../fight/FightActor';
import type { FightParams } from '../fight/FightParams';

/** The glow of each encouragement, as a clip of one effect. */
const RALLY_GLOWS: readonly (readonly [entryId: string, clip: string])[] = [
  ['buffGuWuSpeed', 'bule'],
  ['buffGuWuDamage', 'red'],
  ['buffGuWuRecover', 'green'],
];
const RALLY_EFFECT = 'game/effMonsterAtk/s_mon_02_buff_d';

/** What every monster-like fighter shares, the animal that a monster is turned into included. */
export abstract class MonsterBase extends FightActor {
  /** The stage's row for this monster; its prefab's row says how it fights. */
  config: Row<'monster_db'> | undefined;
  prefabConfig: Row<'monster_prefab_db'> | undefined;
  /** The server's decision for this monster; a summoned one has none. */
  monsterResultInfo: MonsterResultInfo | undefined;
  /** In how many bars the screen draws a boss's health. */
  bossBloodNum = 0;
  /** Called in by a skill: no loot, and no kill to count. */
  bIsSummoned = false;
  /** Seconds until the next basic attack. */
  attackGap = 0;
  /** Seconds on the ground after the toughness broke, before resistance. */
  breakToughnessTime = 0;
  /** Toughness regained that makes no whole point yet. */
  accumulateFloat = 0;
  appearDuration = 0;
  appearLeftDuration = 0;
  /** Skills set these two; either hides the monster from searches. */
  bInHoldShield = false;
  bInBoom = false;
  /** Seconds asked for by the last transformation. */
  sheepLife = 0;
  bInStance = false;
  /** The glows of encouragements, by entry id. */
  readonly buffEffs = new Map<string, Actor>();

  override get uuid(): number {
    const uuid = super.uuid;
    if (!uuid) console.error('uuid未定义', this.name, this.id);
    return uuid;
  }
  override set uuid(uuid: number) {
    const old = super.uuid;
    if (old && old !== uuid) console.error('reset monster uuid:', old, uuid);
    super.uuid = uuid;
  }

  protected get isBoss(): boolean {
    return this.category === 'BOSS' || this.category === 'WORLD_BOSS';
  }

  // Searching.

  /** Whom this monster hunts. */
  findEnemy(): FightActor | undefined {
    return this.controller.findRole(this);
  }

  override isCanSearch(): boolean {
    if (!this.logicNode || this.opacityScale < 0 || this.bDead) return false;
    if (this.bInBoom || this.bInHoldShield) return false;
    switch (this.getFSMState()) {
      case -1:
      case MONSTER_STATE.sheep:
      case MONSTER_STATE.hide:
        return false;
      case MONSTER_STATE.appear: {
        const progress = 1 - this.appearLeftDuration / this.appearDuration;
        if (progress < (this.prefabConfig?.appearProgress ?? 0)) return false;
      }
    }
    return !(this.isBoss && this.controller.isShowingBoss());
  }

  override isCanUpdateEntry(): boolean {
    return !(this.isBoss && this.controller.isShowingBoss());
  }

  isInAtk(): boolean {
    return this.getFSMState() === MONSTER_STATE.atk;
  }

  // Moving.

  /** The training ground may set one range for all. */
  override get RANGE(): number {
    const range = this.gameContext.mgrFiringRange_debugMonsterRange();
    return range || this.getAttribute('RANGE', this.getBaseAttributeByKey('RANGE') || 0);
  }

  override get moveSpeed(): number {
    return this.SPEED;
  }

  get bCanMove(): boolean {
    return (this.prefabConfig?.SPEED ?? 0) > 0;
  }

  override playMovAnim(): void {
    const { prefabConfig } = this;
    const ratio =
      this.gameContext.mgrFiringRange_debugMonsterPlayRatioEverHundred() ||
      prefabConfig?.playRatioEverHundred;
    this.setAnimation('move', false, prefabConfig ? (this.SPEED / 100) * (ratio ?? 0) : 1, true);
  }

  // Stance and toughness.

  startStance(value = this.STANCE): void {
    this.stanceValue = value;
    this.bInStance = true;
  }
  endStance(): void {
    this.bInStance = false;
  }

  /** Toughness comes back in whole points. */
  recoverToughness(dt: number): void {
    this.accumulateFloat += this.TOUGHNESS_RECOVER_SPEED * dt;
    while (this.accumulateFloat >= 1) {
      this.accumulateFloat--;
      this.toughness++;
    }
  }

  isCanRepel(): boolean {
    return false;
  }
  isCanDown(): boolean {
    return false;
  }

  // Blows.

  override getAttack(target: FightActor, fightParams: FightParams): number {
    fightParams.hurtTypes.length = 0;
    fightParams.hurtTypes.push(HURT_TYPE.NORMAL);
    target.hitProcess(this, fightParams);
    return fightParams.attackValue!;
  }

  override getHit(attacker: FightActor, fightParams: FightParams): void {
    this.handleGetHit(attacker, fightParams);
  }

  /** Every hit that got through comes here; subclasses differ in `loseHp` and `answerHit`. */
  handleGetHit(attacker: FightActor, fightParams: FightParams): void {
    if (this.bDead) return;
    fightParams.attackValue = this.useShild(fightParams.attackValue ?? 0);
    if (fightParams.bKill) fightParams.attackValue = this.hp;
    const { gameContext, controller } = this;
    const bSpared =
      gameContext.mgrFiringRange_bMonsterInvincible() || controller.MODE === GAME_MODE.PLAYER_FIRING_RANGE;
    if (!bSpared) this.loseHp(fightParams);
    const value = fightParams.attackValue;
    this.addFrozenHurt(value, attacker);
    MsgHandler.sendMsg('MSG_ADD_ROLE_DAMAGE', { value });
    this.sharkRed();
    controller.showHurtValue(this, value, fightParams.hurtTypes, fightParams.attackAttributeTypes[0]);
    this.answerHit(attacker, fightParams);
  }

  /** Subclasses may change the record's `attackValue`, which is then shown and counted. */
  protected loseHp(fightParams: FightParams): void {
    this.hp = Math.max(0, this.hp - fightParams.attackValue!);
  }

  /** What the hit does beyond its damage; the monster may be dead now. */
  protected abstract answerHit(attacker: FightActor, fightParams: FightParams): void;

  override recoverHp(value: number, bForce = false): void {
    if (!value || (this.bDead && !bForce)) return;
    this.hp += value;
    this.controller.showHurtValue(this, value, [HURT_TYPE.HP_RESUME]);
  }

  /** Turns the monster into a harmless animal for a while. */
  becomeSheep(seconds: number): void {
    this.sheepLife = seconds;
    this.setFSMState(MONSTER_STATE.sheep);
  }

  // Show.

  override update(dt: number): void {
    super.update(dt);
    if (!this._bDestoryed && !this.bOnlyLogicMain) this.updateBuffEff();
  }

  updateBuffEff(): void {
    for (const [entryId, anim] of RALLY_GLOWS) {
      if (this.buffEffs.has(entryId) || !this.buffSystem.getBuffByEntryId(entryId)) continue;
      const glow = this.spineEffect({ prefab: RALLY_EFFECT, anim });
      if (!glow) continue;
      glow.scaleX = this.forward;
      this.buffEffs.set(entryId, glow);
    }
  }

  override destroyAllEffect(): void {
    super.destroyAllEffect();
    for (const glow of this.buffEffs.values()) glow.destroy();
    this.buffEffs.clear();
  }
}

declare module '../../runtime/controller/fieldClasses' {
  interface FieldClasses {
    MonsterBase: typeof MonsterBase;
  }
}
links.MonsterBase = MonsterBase;
