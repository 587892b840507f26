import {
  ABNORMAL_STATE,
  type ACTOR_CATEGORY,
  CONTROL_STATE,
  HURT_TYPE,
  type SOUND_ID,
} from '../../../config/Const';
import { db } from '../../../config/db';
import { links } from '../../../core/links';
import { Color } from '../../../platform/math/Color';
import type { XY } from '../../../platform/math/points';
import type { AbnormalDebuff } from '../../effects/AbnormalDebuff';
import type { Actor } from '../Actor';
import type { BTNode } from '../tree/BTNode';
import { BTParallelFlexible } from '../tree/BTParallelFlexible';
import { BTPreconditionFun } from '../tree/BTPreconditionFun';
import { always, step } from '../tree/steps';
import { FighterBlows } from './FighterBlows';

type ControlDuration = `${Lowercase<CONTROL_STATE>}Duration`;

const CONTROLS: Readonly<Record<CONTROL_STATE, { field: ControlDuration; sound?: SOUND_ID }>> = {
  VERTIGO: { field: 'vertigoDuration' },
  FREEZE: { field: 'freezeDuration', sound: 'freeze' },
  CONFINE: { field: 'confineDuration' },
  NUMB: { field: 'numbDuration', sound: 'numbness' },
  STONE: { field: 'stoneDuration', sound: 'petrify' },
};

/** A control that stops the fighter's own clock; the battle's clock counts it down. */
interface ClockStop {
  flag: 'bFreeze' | 'bStone';
  duration: ControlDuration;
  timerKey: string;
  color: Readonly<Color>;
}

const FREEZE: ClockStop = {
  flag: 'bFreeze',
  duration: 'freezeDuration',
  timerKey: 'cancelFreeze_',
  color: new Color(0, 0, 255),
};
const STONE: ClockStop = {
  flag: 'bStone',
  duration: 'stoneDuration',
  timerKey: 'cancelPetrify_',
  color: new Color(0, 255, 0),
};

/** The share of the damage taken while frozen that comes back when the ice breaks. */
const BREAK_ICE_RATIO = 0.4;

/** The entry of each state's debuff, which is named like its class. */
const ABNORMAL_ENTRY: Readonly<Record<ABNORMAL_STATE, string>> = {
  BURN: 'DebuffBurn',
  POISONING: 'DebuffPoisoning',
  FROSTBITE: 'DebuffFrostbite',
  ELECTRIFY: 'DebuffElectrify',
  DU_SU_BIAO_JI: 'DebuffDuSuBiaoJi',
};
const ABNORMAL_STATES = Object.values(ABNORMAL_STATE);

interface StatusEffect {
  shown: (fighter: FightActor) => boolean;
  prefab: string;
  /** The clip to play, which makes it a skeletal effect. */
  anim?: string;
  /** How far above the fighter's position the effect is shown, as a share of the fighter's height. */
  at: number;
}

const EFF_BUFF = 'game/effect/EffBuff';
const abnormal =
  (state: ABNORMAL_STATE) =>
  (fighter: FightActor): boolean =>
    fighter.isInAbnormal(state);

const STATUS_EFFECTS: readonly StatusEffect[] = [
  { shown: abnormal('POISONING'), prefab: EFF_BUFF, anim: 'zhongdu', at: 0.5 },
  { shown: (fighter) => fighter.bVertigoIng, prefab: '2d/animNode/prefab/517_xuanyun', at: 1 },
  { shown: (fighter) => fighter.bNumbIng, prefab: '2d/animNode/prefab/517_lightning_mb', at: 1 / 3 },
  { shown: abnormal('FROSTBITE'), prefab: EFF_BUFF, anim: 'dongshang', at: 0.5 },
  { shown: abnormal('BURN'), prefab: EFF_BUFF, anim: 'ranshao', at: 0.5 },
  { shown: abnormal('ELECTRIFY'), prefab: EFF_BUFF, anim: 'gandian', at: 0.5 },
  { shown: (fighter) => fighter.confineDuration > 0, prefab: EFF_BUFF, anim: 'jingu', at: 0.5 },
];

/**
 * The base of all that fight: heroes, monsters, bullets, the curse doll. Its own part are the controls
 * and abnormal states; attributes, gauges and entries, and the way of a blow, stand in the classes below it.
 */
export abstract class FightActor extends FighterBlows {
  bImmuneControl = false;
  stoneResistance = 0;
  numbResistance = 0;
  /** Whether the fighter is frozen, and whether it is petrified; both stop its clock. */
  bFreeze = false;
  bStone = false;
  /** Damage taken while frozen. */
  frozenHurt = 0;
  frozenHurtSource: FightActor | undefined;
  electricResistanceBreakCharge = 0;
  poisonResistanceBreakCharge = 0;
  /** The categories of fighters that show status effects. */
  cannEffctCatogorys: readonly ACTOR_CATEGORY[] = ['ROLE', 'MONSTER', 'BOSS', 'ELITE'];
  private readonly statusEffects: (Actor | undefined)[] = [];

  /** Turns to the side on which the point lies. */
  face({ x }: Readonly<XY>): void {
    this.forward = x > this.x ? 1 : -1;
  }

  // Controls: remaining seconds; above 0 the fighter is in the control.

  vertigoDuration = 0;
  freezeDuration = 0;
  confineDuration = 0;
  numbDuration = 0;
  stoneDuration = 0;

  setVertigoDuration(seconds: number): void {
    this.setControl('VERTIGO', seconds);
  }
  setFreezeDuration(seconds: number): void {
    this.setControl('FREEZE', seconds);
  }
  setConfineDuration(seconds: number): void {
    this.setControl('CONFINE', seconds);
  }
  setNumbDuration(seconds: number): void {
    this.setControl('NUMB', seconds);
  }
  setStoneDuration(seconds: number): void {
    this.setControl('STONE', seconds);
  }

  /** The target's resistances shorten a control; one that already runs stays as it is. False when refused. */
  addControlToEnemy(state: CONTROL_STATE, target: FightActor, seconds: number): boolean {
    if (target.bImmuneControl || target.onAddControlBefore(state, this)) return false;
    const control = CONTROLS[state];
    if (!control || target.isInControl(state)) return true;
    const left = seconds * (1 - target.ABNORMAL_RESISTANCE) * (1 - target.CONTROL_RESISTANCE);
    target.setControl(state, left + target[control.field]);
    return true;
  }

  removeAllControl(): void {
    for (const state of Object.values(CONTROL_STATE)) this[CONTROLS[state].field] = 0;
  }

  get bVertigoIng(): boolean {
    return this.vertigoDuration > 0;
  }
  get bNumbIng(): boolean {
    return this.numbDuration > 0;
  }
  isInControl(state: CONTROL_STATE): boolean {
    const control = CONTROLS[state];
    return control !== undefined && this[control.field] > 0;
  }
  /** Stone is not counted. */
  isInAnyControl(): boolean {
    return (
      this.vertigoDuration > 0 || this.freezeDuration > 0 || this.confineDuration > 0 || this.numbDuration > 0
    );
  }
  isFrozen(): boolean {
    return this.bFreeze;
  }
  isStoned(): boolean {
    return this.bStone;
  }

  /** The branch that takes over the fighter's tree while a control lasts. */
  createAbnormalBTBranch(): BTNode {
    const during = (name: string, guard: () => boolean): BTParallelFlexible =>
      new BTParallelFlexible(name, 0, new BTPreconditionFun(guard));
    const countDown = (field: ControlDuration): BTNode =>
      always((dt) => {
        this[field] -= dt;
      });
    const dizzy = (): BTNode => step(() => this.setAnimation(this.getDizzyAnim(), false, 1, true));
    return during('parallel', () => this.isInAnyControl() || this.stoneDuration > 0).setTree([
      during('vertigo', () => this.vertigoDuration > 0),
      [dizzy(), countDown('vertigoDuration')],
      during('numb', () => this.numbDuration > 0),
      [dizzy(), countDown('numbDuration')],
      during('freeze', () => this.freezeDuration > 0),
      [step(() => this.doFreeze())],
      during('stone', () => this.stoneDuration > 0),
      [step(() => this.doStone())],
      during('confine', () => this.confineDuration > 0),
      [countDown('confineDuration')],
    ]);
  }

  doFreeze(): void {
    this.stopClock(FREEZE);
  }
  doStone(): void {
    this.stopClock(STONE);
  }

  /** To be called by every damage routine; it counts only while the fighter is frozen. */
  addFrozenHurt(value: number, source: FightActor): void {
    if (!this.bFreeze) return;
    if (typeof value !== 'number' || Number.isNaN(value)) {
      console.error('伤害值异常');
      return;
    }
    this.frozenHurt += value;
    this.frozenHurtSource = source;
  }

  endFreezeHurt(): void {
    if (this.frozenHurtSource) this.breakIce(this.frozenHurtSource);
    const frostbite = this.buffSystem.getBuff(this.abnormalKey('FROSTBITE') ?? '');
    if (!frostbite) return;
    frostbite.level = 0;
    frostbite.life = 0;
  }

  private setControl(state: CONTROL_STATE, seconds: number): void {
    const { field, sound } = CONTROLS[state];
    this[field] = seconds;
    if (sound && seconds > 0) this.gameContext.mgrSound_play(sound);
  }

  private stopClock(stop: ClockStop): void {
    if (this[stop.flag]) return;
    this.stopFlash();
    this[stop.flag] = true;
    this.timeScale = 0;
    this.tintSkeleton(stop.color);
    this.controller.registerTimerCall(stop.timerKey + this.uuid, (dt: number) => this.waitForClock(stop, dt));
  }

  /** Runs in every logic step, after all actors, with the battle's time. */
  private waitForClock(stop: ClockStop, dt: number): void {
    if (stop === FREEZE) this.buffSystem.update(dt);
    this[stop.duration] -= dt;
    if (this[stop.duration] > 0) return;
    const other = stop === FREEZE ? STONE : FREEZE;
    if (this[other.flag]) {
      this.tintSkeleton(other.color);
    } else {
      this.timeScale = 1;
      this.tintSkeleton(Color.BLACK);
    }
    this.controller.unregisterTimerCall(stop.timerKey + this.uuid);
    if (stop === FREEZE) this.endFreezeHurt();
    this[stop.flag] = false;
  }

  /** The damage goes straight into the fighter's own damage routine: no miss, parry, factor or defence. */
  private breakIce(source: FightActor): void {
    const fightParams = this.controller.getFightParamsFromPool();
    fightParams.originHurtType = HURT_TYPE.BREAK_ICE;
    fightParams.attackValue =
      BREAK_ICE_RATIO * Math.max(this.frozenHurt, 1) * (1 + this.END_FREEZE_HURT_INCREASE);
    for (const buff of this.buffSystem.getBuffsByEntryLogicId('DEBUFF_END_FREEZE_HURT_INCREASE'))
      buff.life = 0;
    fightParams.attackSource = source;
    fightParams.attackAttributeTypes.push('ICE');
    fightParams.hurtTypes.push(HURT_TYPE.BREAK_ICE);
    this.getHit(source, fightParams);
    this.controller.putFightParams(fightParams);
    this.frozenHurt = 0;
    source.skillSystem.getSkillByEntryLogicId('SKILL_GONG_MING_BING3')?.triggerAtkEffect(this);
    this.frozenHurtSource = undefined;
    this.gameContext.mgrSound_play('crushed_ice');
  }

  // Abnormal states.

  addAbnormalDebuffToEnemy(
    state: ABNORMAL_STATE,
    target: FightActor,
    layers: number,
    bSkipHook = false,
  ): void {
    target.addAbnormalDebuff(state, this, layers);
    if (!bSkipHook) this.onAddAbnormalAfter(state, target);
  }

  /** A debuff that is already there keeps its first source. */
  addAbnormalDebuff(state: ABNORMAL_STATE, source: FightActor, layers: number): AbnormalDebuff | undefined {
    const row = db.get_from_standard_abnormal_debuff_db(state, true);
    if (!row) {
      console.error('不存在异常类型', state);
      return undefined;
    }
    const uuid = db.get_from_entry(row.entryId)?.uuid;
    if (!uuid) return undefined;
    const { buffSystem } = this;
    let debuff = buffSystem.getBuff<AbnormalDebuff>(uuid);
    let left = layers;
    if (!debuff) {
      buffSystem.createBuffWithUUID(row.entryId, this, uuid);
      debuff = buffSystem.getBuff<AbnormalDebuff>(uuid);
      if (debuff && state !== 'DU_SU_BIAO_JI') debuff.attackSource = source;
      left--;
    }
    if (left > 0) debuff?.addLayer(left);
    return debuff;
  }

  /** Finds one from the buff container's first pass after its creation until the pass that removes it. */
  getAbnormalDebuff(state: ABNORMAL_STATE): AbnormalDebuff | undefined {
    return this.buffSystem.getBuffByEntryId<AbnormalDebuff>(ABNORMAL_ENTRY[state]);
  }
  isInAbnormal(state: ABNORMAL_STATE): boolean {
    return this.getAbnormalDebuff(state)?.bAlive === true;
  }
  getAbnormalStates(): ABNORMAL_STATE[] {
    return ABNORMAL_STATES.filter((state) => this.isInAbnormal(state));
  }
  /** Electric chains jump first to where they have jumped least. */
  get electricChainTransferPriority(): number {
    return (this.isInAbnormal('ELECTRIFY') ? 0.5 : 0) - this.electricChainTransferCount;
  }

  private abnormalKey(state: ABNORMAL_STATE): string | undefined {
    const row = db.get_from_standard_abnormal_debuff_db(state, true);
    return row ? db.get_from_entry(row.entryId, true)?.uuid : undefined;
  }

  // Status effects, for show only.

  updateEffects(_dt: number): void {
    if (this.bOnlyLogicMain || !this.cannEffctCatogorys.includes(this.category) || this.bDead) return;
    const { statusEffects } = this;
    for (let i = 0; i < STATUS_EFFECTS.length; i++) {
      const { shown, prefab, anim, at } = STATUS_EFFECTS[i];
      if (!shown(this)) {
        statusEffects[i]?.destroy();
        statusEffects[i] = undefined;
      } else if (!statusEffects[i]) {
        const request = { prefab, anim, offsetY: this.height * at };
        statusEffects[i] = anim ? this.spineEffect(request) : this.effect(request);
      }
    }
  }

  destroyAllEffect(): void {
    for (const effect of this.statusEffects) effect?.destroy();
    this.statusEffects.length = 0;
  }

  /** Between rooms the battle takes all effects back for others to use; new ones are made. */
  clearAllEffReference(): void {
    this.statusEffects.length = 0;
  }

  override destroy(): void {
    this.stopFlash();
    this.destroyAllEffect();
    this.overlay = 0;
    for (const { timerKey } of [FREEZE, STONE]) this.controller.unregisterTimerCall(timerKey + this.uuid);
    super.destroy();
  }
}

declare module '../../runtime/controller/fieldClasses' {
  interface FieldClasses {
    FightActor: typeof FightActor;
  }
}
links.FightActor = FightActor;
