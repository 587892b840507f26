import type { ABNORMAL_STATE, CONTROL_STATE } from '../../../config/Const';
import type { AbnormalDebuff } from '../../effects/AbnormalDebuff';
import type { BTNode } from '../tree/BTNode';
import { FighterBlows } from './FighterBlows';

/**
 * The base of all that fight: heroes, monsters, bullets, the curse doll. Its own part are the controls
 * and abnormal states; attributes, gauges and entries, and the way of a blow, stand in the classes below it.
 */
export abstract class FightActor extends FighterBlows {
  bImmuneControl = false;
  stoneResistance = 0;
  numbResistance = 0;
  bFreeze = false;
  bStone = false;
  /** Damage taken while frozen. */
  frozenHurt = 0;
  frozenHurtSource: FightActor | undefined;
  electricResistanceBreakCharge = 0;
  poisonResistanceBreakCharge = 0;

  // Controls: remaining seconds; above 0 the fighter is in the control.

  vertigoDuration = 0;
  freezeDuration = 0;
  confineDuration = 0;
  numbDuration = 0;
  stoneDuration = 0;

  setVertigoDuration(_seconds: number): void {
    throw new Error('unbuilt');
  }
  setFreezeDuration(_seconds: number): void {
    throw new Error('unbuilt');
  }
  setConfineDuration(_seconds: number): void {
    throw new Error('unbuilt');
  }
  setNumbDuration(_seconds: number): void {
    throw new Error('unbuilt');
  }
  setStoneDuration(_seconds: number): void {
    throw new Error('unbuilt');
  }
  /** Shortened by the target's resistances; a control that already runs stays as it is. False when refused. */
  addControlToEnemy(_state: CONTROL_STATE, _target: FightActor, _seconds: number): boolean {
    throw new Error('unbuilt');
  }
  removeAllControl(): void {
    throw new Error('unbuilt');
  }
  get bVertigoIng(): boolean {
    return this.vertigoDuration > 0;
  }
  get bNumbIng(): boolean {
    return this.numbDuration > 0;
  }
  isInControl(_state: CONTROL_STATE): boolean {
    throw new Error('unbuilt');
  }
  /** Stone is not counted. */
  isInAnyControl(): boolean {
    throw new Error('unbuilt');
  }
  isFrozen(): boolean {
    return this.bFreeze;
  }
  isStoned(): boolean {
    return this.bStone;
  }
  /** The branch that takes over the fighter's tree while a control lasts. */
  createAbnormalBTBranch(): BTNode {
    throw new Error('unbuilt');
  }
  doFreeze(): void {
    throw new Error('unbuilt');
  }
  doStone(): void {
    throw new Error('unbuilt');
  }
  /** For every damage routine: counts only while the fighter is frozen. */
  addFrozenHurt(_value: number, _source: FightActor): void {
    throw new Error('unbuilt');
  }
  endFreezeHurt(): void {
    throw new Error('unbuilt');
  }

  // Abnormal states.

  addAbnormalDebuffToEnemy(
    _state: ABNORMAL_STATE,
    _target: FightActor,
    _layers: number,
    _bSkipHook = false,
  ): void {
    throw new Error('unbuilt');
  }
  addAbnormalDebuff(
    _state: ABNORMAL_STATE,
    _source: FightActor,
    _layers: number,
  ): AbnormalDebuff | undefined {
    throw new Error('unbuilt');
  }
  /** Found from the buff container's first pass after its creation until the pass that removes it. */
  getAbnormalDebuff(_state: ABNORMAL_STATE): AbnormalDebuff | undefined {
    throw new Error('unbuilt');
  }
  isInAbnormal(_state: ABNORMAL_STATE): boolean {
    throw new Error('unbuilt');
  }
  getAbnormalStates(): ABNORMAL_STATE[] {
    throw new Error('unbuilt');
  }
  get electricChainTransferPriority(): number {
    throw new Error('unbuilt');
  }

  // Status effects, for show.

  updateEffects(_dt: number): void {
    throw new Error('unbuilt');
  }
  destroyAllEffect(): void {
    throw new Error('unbuilt');
  }
}
