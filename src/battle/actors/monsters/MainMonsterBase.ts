/*
 * Turns table rows into a fighting monster and drives it with a behaviour tree. The tree puts
 * death first, control effects second and the subclass's branches last, so a dying monster does
 * nothing else. After the base class has taken a hit's damage, toughness, stance and balance
 * settle on at most one new state. The attack steps share the clip's duration, the hit detection
 * and the attack gap, and a completed attack goes back to waiting. Loot and kill counting hang on
 * the start of the death branch, not on the destruction of the actor.
 */
import {
  ACTOR_SCALE,
  ALL_ATTACK_ATTRIBUTE_TYPES,
  ATTACK_TYPE,
  type ATTRIBUTE,
  DETECTION_GROUP,
  GAME_MODE,
  HURT_TYPE,
  MONSTER_STATE,
  type PROP_SHOOT_CATEGORY,
  SPINE_ANI_END_RATIO,
  VEC2_RIGHT,
} from '../../../config/Const';
import { db } from '../../../config/db';
import type { Row } from '../../../config/tables';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { AttackDetection } from '../../collision/AttackDetection';
import { fillBlow } from '../../effects/blow';
import { battleData } from '../../runtime/battleData';
import { CTools_server } from '../../runtime/CTools_server';
import type { MonsterResultInfo } from '../../runtime/PlayerSnapShot';
import type { Actor, SkeletonBinding } from '../Actor';
import type { AttributeRecord } from '../fight/attributes';
import type { FightActor } from '../fight/FightActor';
import type { FightParams } from '../fight/FightParams';
import { PauseAction } from '../tree/actions/PauseAction';
import type { BTNode, BTNodeList } from '../tree/BTNode';
import { BTPrioritySelector } from '../tree/BTPrioritySelector';
import { countDownTo, playClip } from '../tree/clipSteps';
import { runWhile, stateBranch, step } from '../tree/steps';
import { AttackEffects } from './AttackEffects';
import { MonsterBase } from './MonsterBase';

const { counter, dead, down, down_idle, explode_pet, player_firing_range_wait, repel, skill, stand, wait } =
  MONSTER_STATE;

/** The states in which a monster lies on the ground after its toughness broke. */
const BREAK_STATES: readonly number[] = [down, down_idle, stand];
/**
 * In these states breakPoise skips the balance check altogether, so a hit neither pushes the
 * monster nor drains its balance.
 */
const UNREPELLED_STATES: readonly number[] = [counter, ...BREAK_STATES, skill, player_firing_range_wait];

/** A clip counts as played out when this share of it is left. */
export const CLIP_END = 0.01;

const GLOW = '2d/materials/spine2dOuterGlow';
const ELEMENT_GLOWS: Readonly<Record<string, string>> = {
  ELECTRIC: `${GLOW}-shine-elec`,
  FIRE: `${GLOW}-shine-fire`,
  POISON: `${GLOW}-shine-poison`,
  ICE: `${GLOW}-shine-ice`,
};

/** Which base attributes come from the prefab's row. */
const PREFAB_ATTRIBUTES = [
  'RANGE',
  'RAPID',
  'SPEED',
  'TOUGHNESS',
  'TOUGHNESS_RECOVER_SPEED',
  'STANCE',
  'BALANCE',
] as const;

/**
 * The slow motion is lifted under this key, so it has to match the key under which it was set.
 */
const BOSS_DEATH = 'bossDie';
const SLOW_MOTION_S = 2;
const FADE_S = 0.5;

/** The monsters of stages: configuration, answers to hits, basic attacks, death with its loot. */
export abstract class MainMonsterBase extends MonsterBase {
  /**
   * `declare` narrows the type without creating a field, so nothing here can overwrite what the
   * base class holds.
   */
  declare prefabConfig: Row<'monster_prefab_db'>;
  shootCategory: PROP_SHOOT_CATEGORY = 'MELEE';
  /** Skills set it. */
  bHideBloodBar = false;
  /** The length of the clip that the tree plays now, in seconds. */
  skillDuration = 0;
  skillLeftDuration = 0;
  /** The hit windows of the running melee attack. */
  comAttackDetection: AttackDetection | undefined;
  protected readonly attackEffects = new AttackEffects(this);
  /** Seconds until the slow motion of a boss's death ends. */
  private timeScaleTimer = 0;

  constructor(
    name: string,
    category: Actor['category'],
    id: string | number,
    parent: Actor['parent'],
    uuid: string | number = 0,
    result?: MonsterResultInfo,
  ) {
    super(name, category, id, parent, uuid);
    // Set only after the base constructor has returned, so nothing called from there can read the
    // server's decision.
    this.monsterResultInfo = result;
  }

  // Configuration.

  /** Without its rows or its body a monster could neither fight nor be killed, so none is made. */
  hasRows(): boolean {
    // Besides answering, this stores the stage's row in `config`.
    return this.findOwnRow() && !!battleData.getPrefabJson(this.actorResData?.prefabUrl ?? '');
  }

  protected findOwnRow(): boolean {
    this.config = db.get_from_monster_db(this.ownStageId, this.id) ?? undefined;
    return !!this.config;
  }

  private get ownStageId(): string | number {
    return this.stageId || this.controller.stageId;
  }

  override loadBaseData(): void {
    super.loadBaseData();
    // Has to come before loadMonsterData, because readAttributes works through the attributes of
    // this row.
    this.findOwnRow();
    this.loadMonsterData();
  }

  /** Reads the tables and the server's decision. The element is the only draw of a monster's creation. */
  protected loadMonsterData(): void {
    const stageId = this.ownStageId;
    const stage = db.get_from_stage_db(stageId);
    const { monsterResultInfo: result } = this;
    if (result) {
      this.bShiningBoss = !!result.bShine;
      this.bBloodline = !!result.bBloodline;
      this.bChaos = !!result.bChaos;
      if (result.bElemental) {
        this.attackAttributeType = this.gameContext.qvMath.randomOne(
          ALL_ATTACK_ATTRIBUTE_TYPES,
          '怪物loadBaseData',
        )!;
      }
    }
    // Comes after the flags and the drawn element are settled, because the glow is chosen from
    // them.
    this.customMaterialUrl = this.chooseGlow();
    this.defensiveFactor = stage?.defensiveFactor ?? 0;
    this.bossBloodNum = stage?.bossBloodNum ?? 0;
    // readAttributes takes base values and scales from the prefab's row, so that row must be
    // loaded before the attributes are set.
    this.loadPrefabConfig();
    if (this.category !== 'BOSS') {
      // Multiplies the scale the actor already has, so a second pass through this method would
      // scale it again. The exception is for the category BOSS alone; a WORLD_BOSS is scaled like
      // the rest.
      this.setScale(this.scaleX * ACTOR_SCALE, this.scaleY * ACTOR_SCALE);
      this.actorScale = ACTOR_SCALE;
    }
    this.setBaseAttribute(this.readAttributes(Number(stageId)));
  }

  protected loadPrefabConfig(): void {
    this.prefabConfig = db.get_from_monster_prefab_db(this.actorResData!.prefabUrl!)!;
    this.shootCategory = this.prefabConfig.shootCategory;
    this.breakToughnessTime = this.prefabConfig.breakToughnessTime;
  }

  /** Answers undefined for the usual outline. */
  private chooseGlow(): string | undefined {
    // The first match wins: a shining boss that also has an element glows as shining, while its
    // element still counts in its attacks.
    if (this.bShiningBoss) return `${GLOW}-shine`;
    if (this.bBloodline) return `${GLOW}-shine-blood`;
    if (this.bChaos) return `${GLOW}-chaos`;
    return ELEMENT_GLOWS[this.attackAttributeType];
  }

  private readAttributes(stageId: number): AttributeRecord {
    const { prefabConfig: prefab, config } = this;
    const record: AttributeRecord = {
      DETECTION_GROUP: DETECTION_GROUP.ENEMY,
      TARGET_DETECTION_GROUP: DETECTION_GROUP.ROLE,
      PREFAB_URL: this.actorResData!.prefabUrl,
    };
    for (const name of PREFAB_ATTRIBUTES) record[name] = prefab[name];
    const scales: AttributeRecord = {
      ATTACK: prefab.attackScale,
      DEFENSE: prefab.defenseScale,
      HP: prefab.hpScale,
    };
    // Written after the prefab's values, so a name found in both takes the stage's value. With an
    // attackScale of 1.5, an ATTACK of 200 becomes 300; a name without a scale is taken as it is.
    for (const [name, value] of config?.attributes ?? []) {
      record[name as ATTRIBUTE] = value * (scales[name as ATTRIBUTE] ?? 1);
    }
    // Replaces the scaled health with a number of hits; it works together with loseHp, which makes
    // each hit cost one point.
    if (prefab.bloodType === 1) record.HP = this.countHitsFor(stageId);
    return record;
  }

  /** How many hits a monster that counts hits withstands in this stage. */
  private countHitsFor(stageId: number): number {
    // The pairs must be sorted by rising stage id, because the loop stops at the first one that
    // lies above the stage. With [1, 3], [10, 5] and [20, 8], stage 12 takes 3, then 5, and stops
    // at 20, so the answer is 5. A stage below the first pair, or a prefab without a row, gives 0.
    let hits = 0;
    for (const [lowestStageId, hp] of db.get_from_monster_special_hp_db(this.actorResData!.prefabUrl!)
      ?.stageBloods ?? []) {
      if (lowestStageId > stageId) break;
      hits = hp;
    }
    return hits;
  }

  override loadRes(): void {
    this.loadBody();
  }

  protected loadBody(binding?: SkeletonBinding): void {
    const { name } = this;
    this.createResNode((node) => this.setSkeletonUrl(node, name, binding));
    this.setLogicSkeletonUrl(this.createLogicNode(), name);
    // A missing skeleton is logged and loading goes on; playDeathClip and isDying both cope with a
    // monster that has no clip.
    if (!this.skeletonUUID) console.error('monster prefab has no skeleton', this.actorResData?.prefabUrl);
    this.setAnimation('idle', true, 1, true);
  }

  // Behaviour.

  override createAITree(): void {
    this.root = new BTPrioritySelector('root').setTree([
      this.createDeathBranch(),
      this.createAbnormalBTBranch(),
      ...this.createBranches(),
    ]);
    this.createEntries(this.getEntryIds());
  }

  /** What the monster does beside dying and being under control. */
  protected abstract createBranches(): BTNode[];

  protected getEntryIds(): readonly string[] {
    return this.prefabConfig.entryIds ?? [];
  }

  override isInBreakToughness(): boolean {
    return BREAK_STATES.includes(this.getFSMState());
  }
  override isCanRepel(): boolean {
    // A BALANCE of 0 marks a monster that cannot be repelled at all.
    return this.BALANCE !== 0 && !UNREPELLED_STATES.includes(this.getFSMState());
  }
  override isCanDown(): boolean {
    // At zero toughness the answer is false, so further hits cost a broken monster nothing until
    // some toughness has come back.
    return this.toughness > 0 && this.getFSMState() !== player_firing_range_wait;
  }
  override get bShowBloodBar(): boolean {
    return this.getFSMState() !== MONSTER_STATE.sheep && !this.bHideBloodBar;
  }

  // Hits.

  protected override loseHp(fightParams: FightParams): void {
    // Changes the record itself, so the number shown and counted is 1 as well. It also replaces
    // the value that a killing blow has set before.
    if (this.prefabConfig.bloodType === 1) fightParams.attackValue = 1;
    super.loseHp(fightParams);
  }

  protected answerHit(attacker: FightActor, fightParams: FightParams): void {
    if (this.bDead) {
      // A deadly hit skips toughness and poise. The killer's after-effect runs while the monster
      // is still in its old state.
      attacker.onKillAfterEffect(this, fightParams);
      this.tryDead();
      return;
    }
    // Toughness is charged first. When it breaks, breakPoise is not called, so that hit leaves
    // stance and balance as they were.
    const bBroken = this.tryCostToughness(fightParams.toughness ?? 0);
    this.react(bBroken ? down : this.breakPoise(fightParams), attacker, fightParams);
  }

  /** True when this breaks the toughness. */
  tryCostToughness(amount: number): boolean {
    if (!this.isCanDown()) return false;
    this.toughness -= amount;
    if (amount > 0 && this.gameContext.mgrDebug_bDebugLogCostToughness()) {
      console.log(
        `怪物uid${this.uuid} 消耗韧性${amount} 剩余韧性${this.toughness} 稳定值${this.balanceValue}` +
          ` 帧序号${this.controller._frameIndex_}`,
      );
    }
    // The test for exactly 0 counts on toughness stopping there when a hit takes more than is
    // left. A monster already on the ground does not break a second time.
    return this.toughness === 0 && !this.isInBreakToughness();
  }

  /** Takes the hit from stance and balance. `down` outweighs `repel`, and that outweighs `counter`. */
  protected breakPoise({ stance, balance }: FightParams): MONSTER_STATE | undefined {
    const { breakExtraToughnessRatio, repelToughnessRatio } = this.prefabConfig;
    let reaction: MONSTER_STATE | undefined;
    if (this.bInStance && this.empties('stanceValue', stance)) {
      this.endStance();
      // An emptied stance costs extra toughness: with a ratio of 0.2 and a TOUGHNESS of 100 that
      // is 20. If 20 or less was left the monster goes down, otherwise it is countered.
      reaction = this.tryCostToughness(breakExtraToughnessRatio * this.TOUGHNESS) ? down : counter;
    }
    if (this.isCanRepel() && this.empties('balanceValue', balance)) {
      const bBroken = this.tryCostToughness(repelToughnessRatio * this.TOUGHNESS);
      // After a break above, toughness is used up and the second charge answers false, so the
      // earlier `down` has to be kept by hand. A mere `counter` is replaced by `repel`.
      reaction = bBroken || reaction === down ? down : repel;
    }
    return reaction;
  }

  private empties(gauge: 'stanceValue' | 'balanceValue', amount = 0): boolean {
    const before = this[gauge];
    this[gauge] = before - amount;
    // True only for the hit that crosses zero. A gauge of 30 hit for 40 answers true; the next hit
    // finds it at or below zero and answers false, so one emptied gauge gives one reaction.
    return before > 0 && this[gauge] <= 0;
  }

  protected react(reaction: MONSTER_STATE | undefined, attacker: FightActor, fightParams: FightParams): void {
    // No reaction leaves the running state alone, so light hits do not interrupt an attack.
    if (reaction === undefined) return;
    if (reaction === down) attacker.onBreakAfterEffect(this, fightParams);
    if (reaction === repel && !this.prefabConfig.bHitAndDownBanMove) {
      const { x, y } = this.position;
      this.moveIfSafe(x + (fightParams.repelDistance ?? 0), y);
    }
    this.setFSMState(reaction);
  }

  protected moveIfSafe(x: number, y: number): void {
    const { controller } = this;
    // A target outside the safe area is dropped as a whole, not shortened to the edge. The vector
    // is the controller's shared scratch object, so it must not be kept.
    if (controller.isPosInMapSafeRect(controller._temp_vec2.set(x, y))) this.setPosition(x, y);
  }

  // Death.

  /** A boss that holds a pet shows it before it goes. */
  tryDead(): void {
    const bPet = this.category === 'BOSS' && this.getDropPet();
    this.setFSMState(bPet ? explode_pet : dead);
  }

  getDropPet() {
    return this.controller.getBoxDropPet(this.monsterResultInfo?.dropItems ?? []);
  }

  private createDeathBranch(): BTNode {
    // fadeAway only starts a tween and returns at once, so the branch needs a last step to stay in
    // until the actor is destroyed.
    return stateBranch(this, 'dead', dead, [
      step(() => this.beginDeath()),
      runWhile((dt) => this.isDying(dt)),
      step(() => this.fadeAway()),
      new PauseAction(this),
    ]);
  }

  private beginDeath(): void {
    this.trace('M怪物触发动画:');
    if (this.controller.isEndBoss(this.uuid)) {
      this.controller.onKillBoss();
      this.timeScaleTimer = SLOW_MOTION_S;
    }
    // Loot and kill count are settled before the death clip starts, so they do not depend on the
    // clip playing to its end.
    this.triggerDeadFunc();
    this.playDeathClip();
  }

  /** A monster that died on the ground stays there. One without a skeleton has no clip to wait for. */
  playDeathClip(onEnd?: () => void): void {
    // The current state is already the dying one, so the state before it tells whether the monster
    // was on the ground.
    const bLying = BREAK_STATES.includes(this.FSM.getLastState());
    this.setAnimation(bLying ? 'downdead' : 'dead', false, 1, false, onEnd);
    if (!this.skeletonUUID) onEnd?.();
  }

  private isDying(dt: number): boolean {
    const { controller } = this;
    if (this.timeScaleTimer > 0) {
      this.timeScaleTimer -= dt;
      // The slow motion ends after its two seconds or with the clip, whichever comes first; the
      // removal further down covers a clip that is shorter.
      if (this.timeScaleTimer <= 0) controller.deleteDieTimeScaleByKey(BOSS_DEATH);
    }
    const clip = this.getSpineCurrent();
    // Without a current clip the wait ends at once, so a monster without a skeleton goes straight
    // on to fading.
    if (clip && clip.animationLast / clip.animationEnd < SPINE_ANI_END_RATIO) return true;
    if (controller.isEndBoss(this.uuid)) controller.deleteDieTimeScaleByKey(BOSS_DEATH);
    this.trace('M怪物死亡动画结束:');
    return false;
  }

  private fadeAway(): void {
    this.trace('M怪物开始销毁:');
    this.gameContext.tweenSystem
      .create(this)
      .to(FADE_S, { opacityScale: 0 })
      .call(() => {
        // Something else may destroy the actor during the half second of fading; then there is
        // neither a message nor a second destroy.
        if (this._bDestoryed) return;
        this.trace('M怪物销毁:');
        MsgHandler.sendMsg('MONSTER_DIE', { uuid: this.uuid });
        this.destroy();
      })
      .start();
  }

  /** Loot and the count of kills; the training grounds have neither. */
  triggerDeadFunc(): void {
    const { controller, category } = this;
    // Leaves before the effects are destroyed too, so in the training grounds they are not cleared
    // here.
    if (controller.MODE === GAME_MODE.FIRING_RANGE || controller.MODE === GAME_MODE.PLAYER_FIRING_RANGE)
      return;
    this.destroyAllEffect();
    // Summoned monsters lose their effects like the others but stop here, before loot and count.
    if (this.bIsSummoned) return;
    if (category === 'BOSS' && controller.MODE === GAME_MODE.TEAM_STAGE) {
      // In a team stage a boss drops nothing here; its index is recorded instead, and it still
      // counts as a kill below.
      if (this.monsterResultInfo) controller.addKillMonsterIdx(this.monsterResultInfo.idx);
    } else if (category === 'BOSS' || category === 'MONSTER' || category === 'ELITE') {
      controller.dropItemMultiple(this);
    }
    controller.addKilledMonsterNum();
  }

  /** Writes into the battle's log. */
  trace(event: string): void {
    const { debuger } = this.gameContext;
    if (debuger.debugMonster) debuger.insertFrameEvent(event + this.uuid);
  }

  // Basic attacks.

  protected createMeleeAttack(): BTNodeList {
    return [
      step(() => {
        const enemy = this.findEnemy();
        if (!enemy) {
          this.setFSMState(wait);
          return;
        }
        this.face(enemy);
        this.playAttackClip();
        // Built after the clip has started, because it takes skillDuration, the length of the clip
        // now playing. The steps here do not advance it; update does, once per frame.
        this.comAttackDetection = new AttackDetection(
          this.prefabConfig.detectionId,
          this,
          this.skillDuration,
          (found, factor) => this.strikeOne(found, factor),
        );
      }),
      countDownTo(this, CLIP_END),
      step(() => this.endAttack()),
    ];
  }

  /** A ranged monster can be countered only between the start of its attack and the shot. */
  protected createRangeAttack(): BTNodeList {
    // attackProgress is the share of the clip before the shot. With 0.4 the first countdown runs
    // until 0.6 of the clip is left, the shot follows, and the second runs until 0.01 is left.
    return [
      step(() => {
        this.startStance();
        const enemy = this.findEnemy();
        if (enemy) this.face(enemy);
        else this.setFSMState(wait);
      }),
      step(() => this.playAttackClip()),
      countDownTo(this, 1 - this.prefabConfig.attackProgress),
      step(() => {
        // From here on breakPoise ignores the stance, so the rest of the clip cannot be countered.
        this.endStance();
        this.shoot();
      }),
      countDownTo(this, CLIP_END),
      step(() => this.endAttack()),
    ];
  }

  private playAttackClip(): void {
    playClip(this, this, 'atk', { force: true, rate: this.RAPID });
    this.playAtkEff();
  }

  playAtkEff(): void {
    this.attackEffects.play();
  }

  private strikeOne(found: readonly FightActor[], factor: number): void {
    const target = this.controller.getEnemyByHpAndDis(this, found);
    // Checked before the blow is filled, so no record is made that nobody would take.
    if (!target) return;
    const blow = fillBlow(this, {
      key: 'MELEE_ATTACK_TREE',
      factor,
      hurtTypes: [HURT_TYPE.NORMAL],
      element: this.attackAttributeType,
    });
    blow.position.x = this.x;
    blow.position.y = this.y;
    blow.attackType = ATTACK_TYPE.SINGLE;
    this.attackProcess(target, blow);
  }

  private endAttack(): void {
    this.onAttackAnimAfterEffect();
    this.startAttackGap();
    this.setFSMState(wait);
  }

  /** Called after a skill, too. */
  startAttackGap(): void {
    // RAPID shortens the pause as well as speeding up the clip: an atkCd of 3 with a RAPID of 2
    // gives 1.5 seconds.
    this.attackGap = this.prefabConfig.atkCd / this.RAPID;
  }

  /** Without an enemy there is no direction to fire in, so nothing is fired. */
  shoot(): void {
    const enemy = this.findEnemy();
    if (!enemy) return;
    const { BULLET_PREFAB, BULLET_SPEED, BULLET_OFFSET, BULLET_HIT_PREFAB, rangeType } = this.prefabConfig;
    const [offsetX = 0, offsetY = 0] = BULLET_OFFSET ?? [];
    // The horizontal offset is mirrored with the monster: at x 200 with an offset of 30 the muzzle
    // is at 230 facing right and at 170 facing left.
    const muzzle = { x: this.x + this.forward * offsetX, y: this.y + offsetY };
    const bStraight = rangeType !== 'PARABOLA';
    // The three values after the cloned attributes must stay last, since they replace the
    // monster's own group, prefab and speed. Cloning keeps later changes to the monster away from
    // a bullet in flight.
    const bullet = this.controller.createBullet(
      muzzle,
      {
        name: bStraight ? 'BulletStraight' : 'BulletParabola',
        category: 'EFFECT',
        hitPrefab: BULLET_HIT_PREFAB,
        attackAttributeType: this.attackAttributeType,
        factor: 1,
        ...(!bStraight && { targetPos: { x: enemy.x, y: enemy.y } }),
      },
      {
        ...CTools_server.deepClone(this.getBaseAttribute()),
        DETECTION_GROUP: DETECTION_GROUP.ENEMY_FLYER,
        PREFAB_URL: BULLET_PREFAB,
        SPEED: BULLET_SPEED,
      },
      [],
      this,
    );
    // A parabola already has its target position, the enemy's own x and y; only a straight bullet
    // needs the angle and direction below, which aim at half the enemy's height.
    if (!bullet || !bStraight) return;
    const aim = { x: enemy.x, y: enemy.y + enemy.height / 2 };
    bullet.angle = CTools_server.getAngleBetweenDirectionAndCompareDir(muzzle, aim, VEC2_RIGHT);
    const dx = aim.x - muzzle.x;
    const dy = aim.y - muzzle.y;
    // The fallback of 1 avoids dividing by zero when muzzle and aim coincide; the direction is
    // then zero. Otherwise it has length one: 30 and 40 give a distance of 50 and a direction of
    // 0.6 and 0.8.
    const distance = Math.sqrt(dx * dx + dy * dy) || 1;
    bullet.dir = { x: dx / distance, y: dy / distance };
  }

  // Shape attacks of skills.

  /** Strikes one enemy in the shape at the record's position; the hero only when he is alone there. */
  attackDetection(shapeName: string, fightParams: FightParams, hitActors?: FightActor[]): void {
    fightParams.attackAttributeTypes.push(this.attackAttributeType);
    this.findInShape(shapeName, fightParams.position, (found) => {
      const target = found.find((actor) => actor !== this.controller.role) ?? found[0];
      // The record has one taker: the strike when there is a target, the controller when the shape
      // is empty. The caller must not use it again.
      if (target) this.attackAndList(target, fightParams, hitActors);
      else this.controller.putFightParams(fightParams);
    });
  }

  /** Strikes everyone in the shape, each with a record of his own; the first one made only says where. */
  attackDetectionGroup(shapeName: string, makeParams: () => FightParams, hitActors?: FightActor[]): void {
    // makeParams runs once more than there are targets: three enemies need four records. This
    // first one strikes nobody and is handed back at the end. Unlike attackDetection, no element
    // is added here, so the records are used as makeParams fills them.
    const place = makeParams();
    this.findInShape(shapeName, place.position, (found) => {
      for (const target of found) this.attackAndList(target, makeParams(), hitActors);
    });
    this.controller.putFightParams(place);
  }

  // Steps and effects.

  override update(dt: number): void {
    super.update(dt);
    // The base update may have destroyed the monster, and its detection must not run after that.
    if (this._bDestoryed) return;
    if (!this.bDead) {
      this.comAttackDetection?.update(dt);
    } else if (this.comAttackDetection) {
      // Ends the hit windows of an attack cut short by death, so a dead monster strikes nobody.
      // Clearing the field makes this happen once.
      this.comAttackDetection.destroy();
      this.comAttackDetection = undefined;
    }
  }

  override destroyAllEffect(): void {
    super.destroyAllEffect();
    this.attackEffects.clear();
  }
}
