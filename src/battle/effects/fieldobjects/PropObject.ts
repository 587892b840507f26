import type { FightActor } from '../../actors/fight/FightActor';
import { LinkActor } from './LinkActor';

/** What a prop's object reads of the prop skill that placed it. */
export interface PropSkill {
  readonly entryId: string;
  readonly params: readonly string[];
  /** Whether the prop was strengthened before its use. */
  readonly bStrengthen: boolean;
  /** Whether the prop is a copy, made by the blank page. */
  readonly bCopy: boolean;
  getCopyDamageRatio(): number;
  getCopyRecoverRatio(): number;
}

/** The index of a parameter, and of the one that multiplies it when the prop is strengthened. */
export type ParamPlace = readonly [index: number, strengthenIndex?: number];

/** A parameter of a prop skill; a missing or malformed one is 0. */
export function readParam({ params, bStrengthen }: PropSkill, [index, strengthenIndex]: ParamPlace): number {
  const value = Number(params[index]) || 0;
  return bStrengthen && strengthenIndex !== undefined
    ? value * (Number(params[strengthenIndex]) || 0)
    : value;
}

/** What a battle prop leaves on the field. */
export abstract class PropObject extends LinkActor {
  protected propSkill!: PropSkill;

  setParams(propSkill: PropSkill): void {
    this.propSkill = propSkill;
  }

  abstract start(): void;

  protected param(index: number, strengthenIndex?: number): number {
    return readParam(this.propSkill, [index, strengthenIndex]);
  }

  protected get copyDamage(): number {
    return this.propSkill.bCopy ? 1 + this.propSkill.getCopyDamageRatio() : 1;
  }

  /** Scales the art, which is `baseWidth` wide, to twice the range size. */
  protected fitTo(rangeSize: number, baseWidth: number): void {
    const scale = (2 * rangeSize) / baseWidth;
    this.setScale(scale, scale);
  }

  protected enemiesInBox(width: number, height: number): FightActor[] {
    return this.controller.getEnemiesByRangeXAndY(this.position, width, height, false);
  }
}
