import { db } from '../config/db';
import type { Row } from '../config/tables';
import type { RoleState } from '../role/RoleState';
import { TalentTree } from '../talents/TalentTree';

/** From talent to its level, in the order of learning. */
export type TalentLevels = Record<string, number>;

export function soulTreeOf(soulId: string): TalentTree {
  return new TalentTree(Object.values(db.get_wuhun_talent_tree_db()[soulId] ?? {}));
}

export function maxTalentLevelOf(id: string): number {
  let level = 0;
  while (db.get_from_wuhun_talent_db(id, level + 1, true)) level++;
  return level;
}

/** Prices the step from this level to the next. The first two steps cost the same. */
export function stepRowOf(id: string, level: number): Row<'wuhun_talent_db'> | null {
  return db.get_from_wuhun_talent_db(id, Math.max(level, 1), true);
}

/** The talents of one martial soul as a role has them now. The screens and the stand-in judge by it. */
export class SoulTalents {
  readonly levels: Readonly<TalentLevels>;
  readonly proficiency: number;

  constructor(
    private readonly role: RoleState,
    soulId: string,
    readonly tree = soulTreeOf(soulId),
  ) {
    const { wuHunLearnedTalentLevel, wuHunProficientLevel } = role.record('mgrWuhun');
    this.levels = wuHunLearnedTalentLevel?.[soulId] ?? {};
    this.proficiency = wuHunProficientLevel?.[soulId] ?? 0;
  }

  readonly isLearned = (id: string): boolean => this.levelOf(id) > 0;
  readonly isAtMax = (id: string): boolean => !db.get_from_wuhun_talent_db(id, this.levelOf(id) + 1, true);

  levelOf(id: string): number {
    return this.levels[id] ?? 0;
  }

  /** Each learnt level has taken one point, whatever its step asks for. */
  get freePoints(): number {
    return Object.values(this.levels).reduce((left, level) => left - level, this.proficiency);
  }

  /** The talent before it is complete, and has not gone on into the other branch. */
  isReached(id: string): boolean {
    if (id === this.tree.root) return true;
    const before = this.tree.previousOf(id).find(this.isAtMax);
    return !!before && !this.tree.nextOf(before).some((other) => other !== id && this.isLearned(other));
  }

  canLearn(id: string): boolean {
    return !this.isAtMax(id) && this.isReached(id);
  }

  canSwitchTo(id: string): boolean {
    return this.tree.isOnOtherBranch(id, this.isLearned);
  }

  stepOf(id: string): Row<'wuhun_talent_db'> | null {
    return stepRowOf(id, this.levelOf(id));
  }

  /** The item that the next step lacks. Only its first cost is looked at. */
  lackingFor(id: string): string | undefined {
    const [cost] = this.stepOf(id)?.costItems ?? [];
    return cost && this.role.amountOf(cost[0]) < cost[1] ? cost[0] : undefined;
  }

  hasPointsFor(id: string): boolean {
    return this.freePoints >= (this.stepOf(id)?.costPointNum ?? 0);
  }

  canAfford(id: string): boolean {
    return !this.lackingFor(id) && this.hasPointsFor(id);
  }

  get lastLearnedId(): string | undefined {
    return Object.keys(this.levels).at(-1);
  }

  /** The talent that the screen opens on. */
  get cursorId(): string | undefined {
    return Object.keys(db.get_wuhun_talent_db()).find((id) => this.canLearn(id)) ?? this.lastLearnedId;
  }
}
