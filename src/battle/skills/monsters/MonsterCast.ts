import { HURT_TYPE, MONSTER_STATE } from '../../../config/Const';
import type { Actor } from '../../actors/Actor';
import type { EffectRequest, SpineEffectRequest } from '../../actors/EffectParams';
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import type { NormalMonster } from '../../actors/monsters/NormalMonster';
import type { BTNode } from '../../actors/tree/BTNode';
import type { ClipOptions } from '../../actors/tree/clipSteps';
import type { Blow } from '../../effects/blow';
import { QVMath } from '../../runtime/QVMath';
import { CastSkill } from '../CastSkill';

const PLAIN_EFFECT_S = 5;
/** Its clip lasts a second, at whose end the mark has closed. */
const THREAT = { prefab: 'game/effMonsterAtk/threat', category: 'EFFECT_BACK', anim: 'skill' } as const;
/** The width of a monster that the warning mark fits as it was drawn. */
const THREAT_FITS = 120;

/**
 * An active skill of a monster. The monster chooses it by `isCanTrigger` and runs its steps while it is in
 * the state `skill` with this skill chosen; whatever takes it out of that state ends the cast for good.
 */
export abstract class MonsterCast extends CastSkill {
  damageFactor = 0;
  /** Shown once by `playAtkEff`, as fast as the clips. */
  protected readonly effect?: SpineEffectRequest;
  /** Effects without clips to name, which `playAtkEff` shows too. */
  protected readonly plainEffects?: readonly EffectRequest[];
  /** Whether the blows still fall when the cast is broken off, unless by the monster's death. */
  protected readonly bStrikesAnyway: boolean = false;
  private keptEff: Actor | undefined;
  private threat: Actor | undefined;

  override get monster(): NormalMonster {
    return this.skillSystem.actor as NormalMonster;
  }
  isInSkill(): boolean {
    const { monster } = this;
    return monster.getFSMState() === MONSTER_STATE.skill && monster.curSkillId === this.entryId;
  }

  // Whether to begin. Asked in every step of a waiting monster: it changes nothing and draws nothing.

  override isCanTrigger(): boolean {
    if (!this.bCanTrigger) return false;
    const target = this.monster.findEnemy();
    return !!target && this.isInPlace(target);
  }
  /** Whether the target stands where the cast wants it; by default where the basic attack does. */
  protected isInPlace(target: FightActor): boolean {
    return this.monster.isCanAtk(target);
  }
  /** The distance is from centre to centre, the angle off the horizontal; an angle of 0 is any direction. */
  protected isWithin(target: FightActor, max: number, angleDeg: number): boolean {
    const { monster } = this;
    const distance = QVMath.distance(monster.x, monster.y, target.x, target.y);
    return distance <= max && this.controller.isInSearchAngle(monster, target, angleDeg);
  }
  /** The distance is from the monster's centre to the target's near edge. */
  protected isBetween(target: FightActor, min: number, max: number): boolean {
    const distance = this.controller.calcFightActorDis(this.monster, target);
    return min <= distance && distance <= max;
  }

  // What steps do.

  /** Turns to the enemy. Without one the cast ends with this step, so leave the rest of it out. */
  protected faceEnemy(): FightActor | undefined {
    const enemy = this.monster.findEnemy();
    if (enemy) this.face(enemy);
    else this.monster.setFSMState(MONSTER_STATE.wait);
    return enemy;
  }

  /** Without `maxS` the wait is drawn between `minS` and half a second. */
  protected override hold(minS: number, maxS = 0.5): BTNode {
    return super.hold(minS, maxS);
  }

  /** Two steps: the stance that the cast began with lasts until this share of the clip is left. */
  protected holdStance(share: number): BTNode[] {
    return [this.until(share), this.once(() => this.monster.endStance())];
  }

  /** To be called first in every cast, at least half a second before its first blow. */
  override resetCd(): void {
    super.resetCd();
    this.threaten();
  }
  /** Seconds from now, the beginning of the cast, until its first blow. Without an answer the cast hurts nobody. */
  protected firstBlowS(): number | undefined {
    return undefined;
  }
  /** Shows a mark on the ground that closes when the first blow falls. */
  protected threaten(): void {
    const seconds = this.firstBlowS();
    if (!seconds) return;
    const { monster } = this;
    const size = monster.width / THREAT_FITS;
    this.endThreat();
    const onEnd = () => this.endThreat();
    this.threat = monster.spineEffect({ ...THREAT, loop: false, animSpeed: 1 / seconds, onEnd });
    this.threat?.setScale(size, size);
  }
  private endThreat(): void {
    this.threat?.destroy();
    this.threat = undefined;
  }
  override update(dt: number): void {
    super.update(dt);
    if (!this.threat || this.isInSkill()) return;
    if (this.monster.bDead || !this.bStrikesAnyway) this.endThreat();
  }

  /** How most casts begin; with a stance, hits can break them. Answers whether there is an enemy to go on for. */
  protected windUp(clip: string, stanceValue?: number): boolean {
    if (stanceValue !== undefined) this.monster.startStance(stanceValue);
    this.resetCd();
    if (!this.faceEnemy()) return false;
    this.play(clip);
    return true;
  }

  /** Plays the clip at the monster's speed of attack. */
  protected override play(clip: string, options?: ClipOptions): number {
    return super.play(clip, { rate: this.monster.RAPID, ...options });
  }

  /** How long this share of a clip plays. */
  protected secondsOf(clip: string, share = 1): number {
    return (share * this.monster.clipLength(clip)) / this.monster.RAPID;
  }

  /** Makes the next `until` count these seconds down in place of a clip. */
  protected startPhase(seconds: number): void {
    this.skillDuration = this.skillLeftDuration = Math.max(0, seconds);
  }

  playAtkEff(): void {
    if (this.effect) this.playEffect({ animSpeed: this.monster.RAPID, ...this.effect });
    for (const request of this.plainEffects ?? []) {
      this.playPlainEffect({ life: PLAIN_EFFECT_S, speed: this.monster.RAPID, ...request });
    }
  }

  /** An effect that loops until `clearSkillEff`, at the latest until the cast is over or broken off. */
  protected loopEffect(request: SpineEffectRequest): Actor | undefined {
    return this.keepEffect(this.playEffect({ animSpeed: this.monster.RAPID, loop: true, ...request }));
  }
  /** A cast keeps one endless effect: it takes the place of the one before. */
  protected keepEffect(effect: Actor | undefined): Actor | undefined {
    this.keptEff?.destroy();
    this.keptEff = effect;
    return effect;
  }
  override clearSkillEff(): void {
    this.keepEffect(undefined);
  }
  override onUpdate(_dt: number): void {
    if (this.keptEff && !this.isInSkill()) this.clearSkillEff();
  }

  /** An effect without clips to name, turned like the monster. */
  protected playPlainEffect(request: EffectRequest): void {
    const effect = this.monster.effect(request);
    if (effect) effect.scaleX = this.monster.forward;
  }

  /** The speed that brings the monster beside the target by the end of the window. */
  protected leapTo(target: FightActor): void {
    this.dashTo(this.controller.findEnemyInFrontPos(this.monster, target));
  }

  /** Two ways to aim a leap at the enemy, for `move`. Without an enemy only `takeOffOrEnd` ends the cast. */
  protected readonly takeOff = (): boolean => !!this.monster.findEnemy() && this.takeOffOrEnd();
  protected readonly takeOffOrEnd = (): boolean => {
    const target = this.faceEnemy();
    if (target) this.leapTo(target);
    return !!target;
  };

  /** Strikes one of those in the shape. Answers whom the blow hit. */
  protected strike(shape: string, blow?: Blow): FightActor[] {
    const hits: FightActor[] = [];
    this.monster.attackDetection(shape, this.skillBlow(blow), hits);
    return hits;
  }
  /** Strikes everyone in the shape. */
  protected strikeAll(shape: string, blow?: Blow): FightActor[] {
    const hits: FightActor[] = [];
    this.monster.attackDetectionGroup(shape, () => this.skillBlow(blow), hits);
    return hits;
  }
  protected skillBlow(blow?: Blow): FightParams {
    return this.blow({ factor: this.damageFactor, hurtTypes: [HURT_TYPE.SKILL], ...blow });
  }

  /** The last step of a cast. A skill that it hands over to begins in the next step, whether it is ready or not. */
  protected finish(next?: MonsterCast): void {
    this.monster.startAttackGap();
    if (next) this.monster.curSkillId = next.entryId;
    else this.monster.setFSMState(MONSTER_STATE.wait);
  }

  // A monster's skill has no entries below it.

  onApplyEntry(): void {
    throw new Error('Method not implemented.');
  }
  onClearEntry(): void {
    throw new Error('Method not implemented.');
  }
}
