import type { ATTACK_ATTRIBUTE_TYPE, HURT_TYPE } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import { type ParamPlace, PropObject, type PropSkill } from './PropObject';

/** What sets one blasting prop apart from the others. */
export interface BlastRow {
  origin: HURT_TYPE;
  element: ATTACK_ATTRIBUTE_TYPE;
  effect: string;
  /** Which parameters hold the range size and the damage factor. */
  size: ParamPlace;
  ratio: ParamPlace;
}

const BASE_WIDTH = 280;
const BASE_HEIGHT = 180;

/** Strikes all enemies around it on its first step, and is gone soon after. */
export abstract class BlastObject extends PropObject {
  readonly state_boom: number = 1;
  /** Half the width of the blast. */
  hitRangeSize = 0;
  immediateRatio = 0;
  restTime = 0;
  protected abstract readonly blast: BlastRow;

  override setParams(propSkill: PropSkill): void {
    super.setParams(propSkill);
    const { size, ratio } = this.blast;
    this.hitRangeSize = this.param(...size);
    this.immediateRatio = this.param(...ratio) * this.copyDamage;
    this.fitTo(this.hitRangeSize, BASE_WIDTH);
  }

  override createFSM(): void {
    this.addState(this.state_boom, this.inBoom, this.exeBoom);
  }

  override loadRes(): void {
    this.loadPrefab();
  }

  start(): void {
    this.setFSMState(this.state_boom);
  }

  getHitXRange(): number {
    return 2 * this.hitRangeSize;
  }
  getHitYRange(): number {
    return (this.getHitXRange() / BASE_WIDTH) * BASE_HEIGHT;
  }

  protected get factorKey(): string {
    return this.propSkill.entryId;
  }

  protected inBoom(): void {
    this.restTime = 0.5;
    this.showBlast();
    for (const enemy of this.enemiesInBox(this.getHitXRange(), this.getHitYRange())) {
      if (!enemy.isCanSearch()) continue;
      this.hit(enemy, this.immediateRatio);
      this.afterHit(enemy);
    }
  }

  protected exeBoom(dt: number): void {
    this.restTime -= dt;
    if (this.restTime <= 0) this.destroy();
  }

  /** What the blast does to an enemy besides its damage. */
  protected abstract afterHit(enemy: FightActor): void;

  protected hit(enemy: FightActor, factor: number): void {
    const { origin, element } = this.blast;
    this.strike(enemy, { key: this.factorKey, factor, origin, element });
  }

  private showBlast(): void {
    const effect = this.effect({ prefab: this.blast.effect, life: 3, pos: this.position });
    const scale = this.getHitXRange() / BASE_WIDTH;
    effect?.setScale(scale, scale);
  }
}
